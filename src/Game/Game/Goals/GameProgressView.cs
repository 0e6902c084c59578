using System.Numerics;

/// <summary>The base class for views that show the progress in a level. Collected tiles can fly to them.</summary>
public abstract class GameProgressView : AbstractValueCounter, IFlyTarget
{
    const string WinTrigger = "OnWinSparkle";

    /// <summary>The minimum duration of a tile's flight, in seconds.</summary>
    public float FlyAnimationTime = 0.2f;
    /// <summary>
    /// The delay before a tile flies, and the minimum time between two landings of one tile type, in seconds.
    /// </summary>
    public float FlyAnimationDelay = 0.1f;
    public float FlyAnimationRandomPart = 0.4f;
    public Ease FlyAnimationEase = Ease.Linear;
    public float delayBeforeWinAnimationInSec = 0.5f;
    public float delayAfterWinAnimationInSec = 0.5f;
    public Animator? animator;

    SceneObject? parentScreen;

    protected override void OnFirstFrame() => parentScreen = GetInParents<UIScreenWithoutIntent>()?.Object;

    public virtual SceneObject GetFlyTargetTransform() => Object;
    public virtual SceneObject? GetFlyTargetParentScreenTransform() => parentScreen;
    public virtual Vector3 Position() => Rectangle.WorldCenter;
    public virtual float AnimationRandomPart() => FlyAnimationRandomPart;
    public virtual Ease AnimationEase() => FlyAnimationEase;
    public virtual void OnFlyStart() { }
    public abstract void OnFlyFinished();
    public abstract Vector2? TargetSize();

    public async Task PlayWinAnimation()
    {
        if (!animator.Alive()) return;

        await Time.DelaySeconds(delayBeforeWinAnimationInSec);
        if (animator.Alive()) animator.Trigger(WinTrigger);
        await Time.DelaySeconds(delayAfterWinAnimationInSec);
    }
}
