namespace Corvantis.UI.DebugElements;

/// <summary>A row with a text that a click copies.</summary>
public sealed class Label : IElementModel
{
    /// <summary>With one placeholder, for the text to copy.</summary>
    public string LabelTextFormat { get; set; } = "{0}";
    public string TextToCopy { get; set; } = "";
    public Action? OnCopied { get; set; }
}
