using System.Collections;

namespace Zorvane.Missions;

/// <summary>A mark on the way to the goal of the day. It glows when its turn comes, and is ticked when it is done.</summary>
public sealed partial class DailyGoalsNodeAnimation : Component
{
    const float GlowSeconds = 0.33f, PipSeconds = 0.5f;
    /// <summary>Up and down in turn, and up at last.</summary>
    const int GlowLoops = 5;

    public ProgressBarDivider pip = null!;
    public CanvasGroup glow = null!;

    bool isTicked, isGlowing;

    /// <summary>Shows the mark at rest.</summary>
    public void SetState(bool isTicked, bool isGlowing)
    {
        Tweens.Kill(glow);
        Tweens.Kill(pip.Rectangle);
        (this.isTicked, this.isGlowing) = (isTicked, isGlowing);
        glow.Alpha = isGlowing ? 1 : 0;
        pip.Rectangle.LocalScale = new(1);
        pip.SetState(isTicked);
    }

    /// <summary>A routine for the caller to run.</summary>
    public IEnumerator PlayGlowAnimation()
    {
        if (isGlowing) yield break;
        isGlowing = true;
        Tweens.Fade(glow, 1, GlowSeconds).Loops(GlowLoops, LoopKind.Yoyo);
        yield return Wait.Seconds(GlowLoops * GlowSeconds);
    }

    public void PlayPipAnimation()
    {
        if (isTicked) return;
        isTicked = true;
        pip.SetState(true);
        Tweens.Scale(pip.Rectangle, 1, PipSeconds).From(0);
    }
}
