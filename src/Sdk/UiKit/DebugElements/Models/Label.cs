namespace Corvantis.UI.DebugElements;

/// <summary>The model of a row that copies <see cref="TextToCopy"/> to the clipboard when clicked.</summary>
public sealed class Label : IElementModel
{
    /// <summary>The format string for the displayed text, with one placeholder for <see cref="TextToCopy"/>.</summary>
    public string LabelTextFormat { get; set; } = "{0}";
    public string TextToCopy { get; set; } = "";
    public Action? OnCopied { get; set; }
}
