namespace Zorvane.Scripts;

/// <summary>
/// The appearance of a tab. A selected tab has a plate behind its icon, bold text and a different colour. While the
/// pointer is over an unselected tab, its plate is faintly visible.
/// </summary>
public sealed class TabFace : Component, IPointerEnter, IPointerExit
{
    public Image? Pill;
    public Image? Icon;
    public TextLabel? Label;
    /// <summary>Whether the tab is selected. Set by the template; use <see cref="Select"/> to change it.</summary>
    public bool IsSelected;

    public void Select(bool selected, float seconds = 0.2f)
    {
        if (IsSelected == selected) return;
        IsSelected = selected;
        Show(seconds);
    }

    void IPointerEnter.OnPointerEnter(PointerEvent e) => ShowPill(IsSelected ? 1 : 0.4f, 0.1f);
    void IPointerExit.OnPointerExit(PointerEvent e) => ShowPill(IsSelected ? 1 : 0, 0.2f);

    protected override void OnEnabled() => Show(0);

    void Show(float seconds)
    {
        var color = IsSelected ? Look.Leaf : Look.QuietInk;
        Icon!.Color = color;
        Label!.FaceColor = color;
        Label.Font = IsSelected ? Look.Bold : null;
        ShowPill(IsSelected ? 1 : 0, seconds);
        Tweens.Kill(Pill!.Rectangle, complete: true);
        if (IsSelected && seconds > 0) Tweens.Scale(Pill.Rectangle, 1, seconds).From(0.7f);
    }

    void ShowPill(float alpha, float seconds)
    {
        Tweens.Kill(Pill!);
        Tweens.Fade(Pill!, alpha, seconds);
    }
}
