/*
 * Copies the level's name and seed into two text fields and writes each change back to the level.
 * Init in the base class fills the fields while the handlers are detached, so loading a level does
 * not count as an edit.
 */
using System.Globalization;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>The form for the level's name and random seed.</summary>
public sealed class GeneralLevelEditorConfigTab : BaseLevelEditorConfigTab
{
    public TextField levelNameField = null!;
    public TextField seedField = null!;

    protected override void InitFieldValues()
    {
        levelNameField.Text = LevelData.Name;
        seedField.Text = LogicProvider.Seed.ToString(CultureInfo.InvariantCulture);
    }

    protected override void Subscribe()
    {
        levelNameField.Changed.Add(OnNameChanged);
        seedField.Changed.Add(OnSeedChanged);
    }

    protected override void Unsubscribe()
    {
        levelNameField.Changed.Remove(OnNameChanged);
        seedField.Changed.Remove(OnSeedChanged);
    }

    void OnNameChanged(string text) => LevelData.Name = text;

    void OnSeedChanged(string text)
    {
        // Text that is not an int, such as an empty field, leaves the last valid seed in place.
        if (int.TryParse(text, CultureInfo.InvariantCulture, out var seed)) LogicProvider.Seed = seed;
    }
}
