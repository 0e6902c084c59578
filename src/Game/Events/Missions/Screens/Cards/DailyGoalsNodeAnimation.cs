using System.Collections;

namespace Zorvane.Missions;

/// <summary>A mark on the daily goal's progress bar. It can glow and be ticked.</summary>
public sealed partial class DailyGoalsNodeAnimation : Component
{
    const float GlowSeconds = 0.33f;
    const float PipSeconds = 0.5f;
    /// <summary>How many times the glow fades in or out. An odd number, so that it is on at the end.</summary>
    const int GlowLoops = 5;

    /// <summary>Determines the order of the marks. Must be unique.</summary>
    public int nodeOrderID;
    public ProgressBarDivider pip = null!;
    public CanvasGroup glow = null!;

    public bool IsPipEnabled { get; private set; }
    public bool IsGlowEnabled { get; private set; }

    /// <summary>Sets the state without animation.</summary>
    public void SetPipState(bool isTicked)
    {
        Tweens.Kill(pip.Rectangle);
        IsPipEnabled = isTicked;
        pip.Rectangle.LocalScale = new(1);
        pip.SetState(isTicked);
    }

    /// <inheritdoc cref="SetPipState"/>
    public void SetGlowState(bool isGlowing)
    {
        Tweens.Kill(glow);
        IsGlowEnabled = isGlowing;
        glow.Alpha = isGlowing ? 1 : 0;
    }

    /// <summary>Returns a coroutine that makes the mark glow.</summary>
    public IEnumerator PlayGlowAnimation()
    {
        if (IsGlowEnabled) yield break;

        IsGlowEnabled = true;
        Tweens.Fade(glow, 1, GlowSeconds).Loops(GlowLoops, LoopKind.Yoyo);
        yield return Wait.Seconds(GlowLoops * GlowSeconds);
    }

    public void PlayPipAnimation()
    {
        if (IsPipEnabled) return;

        IsPipEnabled = true;
        pip.SetState(true);
        Tweens.Scale(pip.Rectangle, 1, PipSeconds).From(0);
    }
}
