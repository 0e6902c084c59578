/*
 * Shows the level's special tile settings and writes each change straight back to its logic
 * provider. Init in the base class detaches the handlers, fills the fields and attaches the
 * handlers again, so filling them does not write to the level. Numbers that cannot be parsed are
 * ignored, while the tile list is replaced as a whole.
 */
using System.Globalization;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>The form for which special tiles appear in new figures, and how many.</summary>
public sealed class TileGenerationLevelEditorConfigTab : BaseLevelEditorConfigTab
{
    public TextField nonStandardTilesPerBankField = null!;
    public TextField multiplierOnEachLossField = null!;
    public TileProbabilitiesCollectionField tileProbabilitiesField = null!;

    protected override void InitFieldValues()
    {
        // The current culture decides the decimal sign, so 0.5 appears as 0,5 on a German system.
        nonStandardTilesPerBankField.Text = LogicProvider.SpecialTilesChance.ToString(CultureInfo.CurrentCulture);
        multiplierOnEachLossField.Text = LogicProvider.SpecialMultiplier.ToString(CultureInfo.CurrentCulture);
        tileProbabilitiesField.SetData(LogicProvider.TileProbabilities);
    }

    protected override void Subscribe()
    {
        nonStandardTilesPerBankField.Changed.Add(OnTilesPerBankChanged);
        multiplierOnEachLossField.Changed.Add(OnMultiplierChanged);
        tileProbabilitiesField.OnValueChanged += OnProbabilitiesChanged;
    }

    protected override void Unsubscribe()
    {
        nonStandardTilesPerBankField.Changed.Remove(OnTilesPerBankChanged);
        multiplierOnEachLossField.Changed.Remove(OnMultiplierChanged);
        tileProbabilitiesField.OnValueChanged -= OnProbabilitiesChanged;
    }

    void OnTilesPerBankChanged(string text)
    {
        if (FloatInputFieldValueValidator.TryParse(text, out var count)) LogicProvider.SpecialTilesChance = count;
    }

    void OnMultiplierChanged(string text)
    {
        if (!FloatInputFieldValueValidator.TryParse(text, out var multiplier)) return;
        LogicProvider.SpecialMultiplier = multiplier;
    }

    void OnProbabilitiesChanged()
    {
        var tiles = tileProbabilitiesField.Items.Select(static item => item.GetData());
        // A new list is built from the rows, so removed rows disappear from the level too. Rows
        // with a value of 0 are kept, unlike in the goals form.
        LogicProvider.TileProbabilities =
            [.. tiles.Select(static tile => new TileProbability(tile.TileType, tile.AuxiliaryValue))];
    }
}
