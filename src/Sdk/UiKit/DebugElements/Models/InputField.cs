namespace Corvantis.UI.DebugElements;

/// <summary>A row with a text field.</summary>
public sealed class InputField : BaseElementModelWithLabelText
{
    public event Action<string>? OnValueChanged;

    public ContentKind ContentType { get; set; }
    /// <summary>Called when typing ends, for the code that made the row.</summary>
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
