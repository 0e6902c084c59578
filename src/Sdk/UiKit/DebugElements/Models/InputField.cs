namespace Corvantis.UI.DebugElements;

/// <summary>A text to type.</summary>
public sealed class InputField : BaseElementModelWithLabelText
{
    public event Action<string>? OnValueChanged;

    public ContentKind ContentType { get; set; }
    /// <summary>The owner's.</summary>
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
