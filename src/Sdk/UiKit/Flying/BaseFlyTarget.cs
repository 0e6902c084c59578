/*
 * Supplies a flight's end point, final size and easing from its own rectangle and fields, which
 * FlyerToTheTarget reads once per flight, so later movement isn't followed.
 */
using System.Numerics;

/// <summary>A screen element that items can fly to.</summary>
public class BaseFlyTarget : Component, IFlyTarget
{
    /// <summary>
    /// At 0.5, paths bend sideways by 0.75 plus half of GlobalRandom.Value; at 0 or less, by
    /// exactly 1.
    /// </summary>
    public float FlyAnimationRandomPart = 0.5f;
    public Ease FlyAnimationEase = Ease.Linear;

    /// <summary>
    /// Null until Initialize finds a UIScreenWithoutIntent; items then keep their parent.
    /// </summary>
    SceneObject? parentScreen;

    /// <summary>Finds the screen that contains this target.</summary>
    public void Initialize() => parentScreen = GetInParents<UIScreenWithoutIntent>()?.Object;

    public virtual SceneObject GetFlyTargetTransform() => Object;
    public virtual SceneObject? GetFlyTargetParentScreenTransform() => parentScreen;
    public virtual Vector3 Position() => Rectangle.WorldCenter;
    public virtual float AnimationRandomPart() => FlyAnimationRandomPart;
    public virtual Vector2? TargetSize() => Rectangle.Size;
    public virtual Ease AnimationEase() => FlyAnimationEase;
    public virtual void OnFlyStart() { }
    public virtual void OnFlyFinished() { }
}
