namespace Corvantis.UI.DebugElements;

/// <summary>A row with a slider for a number.</summary>
public sealed class Slider : BaseElementModelWithLabelText
{
    public float Min { get; set; }
    public float Max { get; set; } = 1;
    public bool WholeNumbers { get; set; }
    /// <summary>How the number is shown; with one placeholder, or empty.</summary>
    public string Format { get; set; } = "";
    /// <summary>Called when the player moves the slider, for the code that made the row.</summary>
    public Action<float>? OnValueChangedHandler { get; set; }

    public float Value
    {
        get;
        set
        {
            if (Maths.Near(field, value)) return;
            field = value;
            OnValueChangedHandler?.Invoke(value);
        }
    }
}
