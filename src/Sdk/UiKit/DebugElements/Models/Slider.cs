namespace Corvantis.UI.DebugElements;

/// <summary>The model of a row with a slider.</summary>
public sealed class Slider : BaseElementModelWithLabelText
{
    public float Min { get; set; }
    public float Max { get; set; } = 1;
    public bool WholeNumbers { get; set; }
    /// <summary>A format string for the value, with one placeholder; empty for the default format.</summary>
    public string Format { get; set; } = "";
    /// <summary>Called whenever the value changes.</summary>
    public Action<float>? OnValueChangedHandler { get; set; }

    public float Value
    {
        get;
        set
        {
            if (Maths.IsClose(field, value)) return;
            field = value;
            OnValueChangedHandler?.Invoke(value);
        }
    }
}
