namespace Corvantis.UI.DebugElements;

/// <summary>The model of a row with a toggle.</summary>
public sealed class Toggle : BaseElementModelWithLabelText
{
    bool isOn;

    public event Action<bool>? OnValueChanged;
    public event Action<bool>? OnValueSetWithoutNotify;

    /// <summary>
    /// Called for every change while the model is displayed, except those made by <see cref="SetIsOnWithoutNotify"/>.
    /// </summary>
    public Action<bool>? OnValueChangedHandler { get; set; }

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            isOn = value;
            OnValueChanged?.Invoke(value);
        }
    }

    public void SetIsOnWithoutNotify(bool value)
    {
        OnValueSetWithoutNotify?.Invoke(value);
        isOn = value;
    }
}
