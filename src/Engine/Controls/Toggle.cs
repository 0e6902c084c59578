namespace Zorvane.Engine;

/// <summary>A control that is either on or off.</summary>
public class Toggle : Selectable, IPointerClick
{
    bool isOn;

    public readonly WiredEvent<bool> Changed = new();

    /// <summary>A graphic, such as a check mark, whose object is only active while the toggle is on.</summary>
    public Graphic? Mark;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            SetSilently(value);
            Changed.Invoke(value);
        }
    }

    public virtual void SetSilently(bool on)
    {
        isOn = on;
        ShowMark();
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (Accepts(e)) IsOn = !IsOn;
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        ShowMark();
    }

    protected internal override void CopyFrom(Component source)
    {
        base.CopyFrom(source);
        isOn = ((Toggle)source).isOn;
    }

    void ShowMark()
    {
        if (Mark.Alive()) Mark.Object.SetActive(isOn);
    }
}
