using System.Collections;
using System.Numerics;

namespace Zorvane.Missions;

/// <summary>
/// Celebrates a new level: a star flies to the middle of the screen, the level's name appears, and the star flies back.
/// </summary>
public sealed partial class DailyMissionsLevelUpAnimation : Component
{
    const float FadeSeconds = 0.3f;
    const float ReturnDelaySeconds = 0.2f;
    const float PulseSeconds = 0.15f;
    const float PulseSize = 1.1f;

    /// <summary>
    /// The star with the player's level, beside the progress bar. It fades out during the celebration.
    /// </summary>
    public CanvasGroup origin = null!;
    /// <summary>The parent of the whole celebration.</summary>
    public ClipPlayer win = null!;
    /// <summary>The flying star.</summary>
    public Rectangle medal = null!;
    /// <summary>Where the star flies to.</summary>
    public Rectangle target = null!;
    public Localized levelNameText = null!;
    public TextLabel levelNumberText = null!;
    /// <summary>How long the star flies to its target, in seconds.</summary>
    public float timeToTarget = 0.45f;
    /// <summary>How long the star stays at its target before the closing animation, in seconds.</summary>
    public float timeToWait = 1.5f;
    /// <summary>How long the star flies back, in seconds.</summary>
    public float timeToOrigin = 0.4f;

    /// <summary>False while the celebration is playing, including the star's flight back.</summary>
    public bool CloseAnimationFinished { get; private set; } = true;

    /// <summary>
    /// Returns a coroutine that plays the celebration. It completes when the star starts to fly back.
    /// </summary>
    public IEnumerator PlayAnimation()
    {
        if (!CloseAnimationFinished) yield break;

        CloseAnimationFinished = false;
        win.Object.SetActive(true);
        win.Play(open);
        Tweens.Fade(origin, 0, FadeSeconds);

        medal.WorldPosition = origin.Rectangle.WorldCenter;
        medal.LocalScale = SizeInBar;
        Fly(target.WorldCenter, Vector3.One, timeToTarget);
        yield return Wait.Seconds(timeToTarget);

        Sounds.Win.Play();
        yield return Wait.Seconds(timeToWait);

        win.Play(close);
        yield return Wait.Seconds(ReturnDelaySeconds);
        Run(Return());
    }

    protected override void OnDisabled()
    {
        if (this.Alive()) Reset();
    }

    Vector3 SizeInBar => new(origin.Rectangle.Size.X / medal.Size.X);

    IEnumerator Return()
    {
        Fly(origin.Rectangle.WorldCenter, SizeInBar, timeToOrigin);
        yield return Wait.Seconds(timeToOrigin);

        Tweens.Fade(origin, 1, FadeSeconds);
        Tweens.Scale(medal, PulseSize * SizeInBar, PulseSeconds).Loops(2, LoopKind.Yoyo);
        yield return Wait.Seconds(FadeSeconds);
        Reset();
    }

    void Fly(Vector3 to, Vector3 size, float seconds)
    {
        Tweens.MoveWorld(medal, to, seconds).Ease(Ease.InOutQuad);
        Tweens.Scale(medal, size, seconds).Ease(Ease.InOutQuad);
    }

    void Reset()
    {
        Tweens.Kill(medal);
        Tweens.Kill(origin);
        win.Object.SetActive(false);
        origin.Alpha = 1;
        CloseAnimationFinished = true;
    }
}
