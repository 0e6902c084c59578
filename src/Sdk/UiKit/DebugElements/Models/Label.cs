namespace Corvantis.UI.DebugElements;

/// <summary>The model of a row whose text is copied to the clipboard when it is clicked.</summary>
public sealed class Label : IElementModel
{
    /// <summary>A format string with one placeholder for <see cref="TextToCopy"/>.</summary>
    public string LabelTextFormat { get; set; } = "{0}";
    public string TextToCopy { get; set; } = "";
    public Action? OnCopied { get; set; }
}
