namespace Corvantis.UI.DebugElements;

/// <summary>The model of a row with a text field.</summary>
public sealed class InputField : BaseElementModelWithLabelText
{
    public event Action<string>? OnValueChanged;

    public ContentKind ContentType { get; set; }
    /// <summary>Called with the text when editing ends.</summary>
    public Action<string>? OnEndEditHandler { get; set; }

    public string Text
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            OnValueChanged?.Invoke(value);
        }
    } = "";
}
