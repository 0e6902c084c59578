using System.Collections;

namespace Zorvane.Missions;

/// <summary>A mark on the way to the goal of the day. It glows when its turn comes, and is ticked when it is done.</summary>
public sealed partial class DailyGoalsNodeAnimation : Component
{
    const float GlowSeconds = 0.33f, PipSeconds = 0.5f;
    /// <summary>Up and down in turn, and up at last.</summary>
    const int GlowLoops = 5;

    /// <summary>Its place in the row, from 1 on. No two marks have the same.</summary>
    public int nodeOrderID;
    public ProgressBarDivider pip = null!;
    public CanvasGroup glow = null!;

    public bool IsPipEnabled { get; private set; }
    public bool IsGlowEnabled { get; private set; }

    /// <summary>At once, without animation.</summary>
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

    /// <summary>A routine for the caller to run.</summary>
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
