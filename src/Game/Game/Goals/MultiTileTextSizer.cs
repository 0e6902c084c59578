namespace Zorvane.Scripts.Game;

/// <summary>Gives adjacent texts a common font size that depends on how many there are.</summary>
public sealed class MultiTileTextSizer : Component
{
    public enum ScalingType { OneDigit, TwoDigit }

    /// <summary>
    /// The font sizes for one text, two texts and so on. The last size applies to all higher numbers.
    /// </summary>
    public record struct FontStyling(float[] fontSizes);

    public FontStyling styling;

    readonly List<TextLabel> texts = [];

    public void UpdateConnectedTexts(IEnumerable<TextLabel> newTexts, ScalingType type)
    {
        texts.Clear();
        texts.AddRange(newTexts);
        UpdateTextSize(type);
    }

    /// <summary>Updates the font size, unless all numbers have only one digit.</summary>
    public void UpdateTextSize(ScalingType type)
    {
        if (type != ScalingType.TwoDigit || texts.Count == 0) return;

        var size = styling.fontSizes[Math.Min(texts.Count, styling.fontSizes.Length) - 1];
        foreach (var text in texts) text.Size = size;
    }
}
