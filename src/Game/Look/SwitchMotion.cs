/*
 * Compares the toggle with the last value shown on each frame and, when they differ, tweens the
 * knob and the On image to match.
 */
using Zorvane.Engine;

namespace Zorvane.Scripts;

/// <summary>Slides the knob of a switch to where the toggle says, whoever set it.</summary>
public sealed class SwitchMotion : Component
{
    const float Way = 60, Seconds = 0.15f;

    public Toggle? Toggle;
    public Image? On;
    public Rectangle? Knob;

    float start;
    bool shown;

    protected override void OnCreated() => start = Knob!.AnchoredPosition.X;
    /// <summary>
    /// Zero seconds puts the knob in place without a visible slide.
    /// </summary>
    protected override void OnEnabled() => Show(0);

    protected override void OnFrame()
    {
        if (shown != Toggle!.IsOn) Show(Seconds);
    }

    void Show(float seconds)
    {
        shown = Toggle!.IsOn;
        Tweens.Kill(Knob!);
        Tweens.Kill(On!);
        Tweens.MoveAnchoredX(Knob!, start + (shown ? Way : 0), seconds);
        Tweens.Fade(On!, shown ? 1 : 0, seconds);
    }
}
