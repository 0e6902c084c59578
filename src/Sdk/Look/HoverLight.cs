/*
 * Fades a light over a control as the pointer enters and leaves, each fade replacing the one still
 * running.
 */
namespace Zorvane.Scripts;

/// <summary>Highlights an enabled control slightly when the pointer enters it.</summary>
public sealed class HoverLight : Component, IPointerEnter, IPointerExit
{
    public Image? Light;
    public Selectable? Control;

    void IPointerEnter.OnPointerEnter(PointerEvent e) => Fade(Control!.IsInteractable() ? 1 : 0, 0.1f);
    void IPointerExit.OnPointerExit(PointerEvent e) => Fade(0, 0.2f);

    /// <summary>
    /// Takes zero seconds, so no light is left over when enabled again.
    /// </summary>
    protected override void OnDisabled() => Fade(0, 0);

    void Fade(float alpha, float seconds)
    {
        Tweens.Kill(Light!);
        Tweens.Fade(Light!, alpha, seconds);
    }
}
