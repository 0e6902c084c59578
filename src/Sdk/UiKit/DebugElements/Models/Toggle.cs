namespace Corvantis.UI.DebugElements;

/// <summary>A row with a switch.</summary>
public sealed class Toggle : BaseElementModelWithLabelText
{
    bool isOn;

    public event Action<bool>? OnValueChanged, OnValueSetWithoutNotify;

    /// <summary>The owner's; hears of every change but the silent ones.</summary>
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
