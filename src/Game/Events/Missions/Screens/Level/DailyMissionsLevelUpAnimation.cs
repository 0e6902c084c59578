using System.Collections;
using System.Numerics;

namespace Zorvane.Missions;

/// <summary>Celebrates a level: its star flies from the bar to the screen's middle, tells its name, and flies back.</summary>
public sealed partial class DailyMissionsLevelUpAnimation : Component
{
    const float FadeSeconds = 0.3f, TurnSeconds = 0.2f, PulseSeconds = 0.15f, PulseSize = 1.1f;

    /// <summary>The star in the bar, which is out of sight while the other one flies.</summary>
    public CanvasGroup origin = null!;
    /// <summary>All that is seen of the celebration; it holds the clips "Open" and "Close".</summary>
    public ClipPlayer win = null!;
    /// <summary>The star that flies, and where to.</summary>
    public Rectangle medal = null!, target = null!;
    public Localized levelNameText = null!;
    public TextLabel levelNumberText = null!;
    /// <summary>In seconds.</summary>
    public float timeToTarget = 0.45f, timeToWait = 1.5f, timeToOrigin = 0.4f;

    /// <summary>The star is back.</summary>
    public bool CloseAnimationFinished { get; private set; } = true;

    /// <summary>Ends when the star sets out for its way back. A routine for the caller to run.</summary>
    public IEnumerator PlayAnimation()
    {
        if (!CloseAnimationFinished) yield break;
        CloseAnimationFinished = false;
        win.Object.SetActive(true);
        win.Play("Open");
        Tweens.Fade(origin, 0, FadeSeconds);
        medal.WorldPosition = origin.Rectangle.WorldMiddle;
        medal.LocalScale = SizeInBar;
        Fly(target.WorldMiddle, Vector3.One, timeToTarget);
        yield return Wait.Seconds(timeToTarget);
        Sounds.Win.Play();
        yield return Wait.Seconds(timeToWait);
        win.Play("Close");
        yield return Wait.Seconds(TurnSeconds);
        Run(Return());
    }

    protected override void OnDisabled()
    {
        if (this.Alive()) Rest();
    }

    Vector3 SizeInBar => new(origin.Rectangle.Size.X / medal.Size.X);

    IEnumerator Return()
    {
        Fly(origin.Rectangle.WorldMiddle, SizeInBar, timeToOrigin);
        yield return Wait.Seconds(timeToOrigin);
        Tweens.Fade(origin, 1, FadeSeconds);
        Tweens.Scale(medal, PulseSize * SizeInBar, PulseSeconds).Loops(2, LoopKind.Yoyo);
        yield return Wait.Seconds(FadeSeconds);
        Rest();
    }

    void Fly(Vector3 to, Vector3 size, float seconds)
    {
        Tweens.MoveWorld(medal, to, seconds).Ease(Ease.InOutQuad);
        Tweens.Scale(medal, size, seconds).Ease(Ease.InOutQuad);
    }

    void Rest()
    {
        Tweens.Kill(medal);
        Tweens.Kill(origin);
        win.Object.SetActive(false);
        origin.Alpha = 1;
        CloseAnimationFinished = true;
    }
}
