/*
 * Flies a UI item to a target by handing it to FlyerToTheTarget with a callback for the arrival.
 * On arrival the caller's onComplete runs first, then OnFlyEnd, which shows the effect and
 * destroys the item after destroyDelay. FlyItem extends that end to tell the target;
 * StartFlyAnimation leaves calling OnFlyStart to the caller.
 */
using System.Numerics;
using Zorvane.Engine;

/// <summary>Something that flies to a target and ends there.</summary>
public class BaseFlyItem : Component
{
    public float animationDuration;
    /// <summary>Seconds from the arrival to the end of the item.</summary>
    public float destroyDelay = 0.2f;
    /// <summary>Appears where the item lands.</summary>
    public SceneObject? onCompleteFx;
    /// <summary>A trail that ends with the flight.</summary>
    public ParticleSystem? particleSystem;
    /// <summary>
    /// Hidden on arrival, and only for an item that has a particleSystem.
    /// </summary>
    public SceneObject? objectToHideAtEnd;

    public void StartFlyAnimation(IFlyTarget? flyTarget, Action? onComplete, float delay)
    {
        // Without a living target nothing flies and onComplete is not called.
        if (!flyTarget.Alive()) return;
        if (Rectangle.IsPlain)
        {
            Log.Error($"'{Name}' is not part of the UI and cannot fly");
            return;
        }
        // Size and place are read before the anchors change and written back after, because a
        // stretched item takes its size from its anchors and parent.
        var size = Rectangle.Size;
        Object.SetParent(flyTarget.GetFlyTargetParentScreenTransform(), keepWorld: true);
        var place = Rectangle.WorldPosition;
        Rectangle.AnchorMin = Rectangle.AnchorMax = new(0.5f, 0.5f);
        Rectangle.SetSize(Axis.Horizontal, size.X);
        Rectangle.SetSize(Axis.Vertical, size.Y);
        Rectangle.WorldPosition = place;
        FlyerToTheTarget.Fly(Rectangle, flyTarget, animationDuration, () =>
        {
            onComplete?.Invoke();
            OnFlyEnd(flyTarget);
        }, delay);
    }

    public virtual void OnFlyEnd(IFlyTarget flyTarget)
    {
        Object.Destroy(destroyDelay);
        if (onCompleteFx.Alive()) onCompleteFx.Instantiate(flyTarget.GetFlyTargetTransform()).Rectangle.WorldPosition = flyTarget.Position();
        if (!particleSystem.Alive()) return;
        // Stops new particles only; those already out can fade until the item is destroyed.
        particleSystem.Emitting = false;
        if (objectToHideAtEnd.Alive()) objectToHideAtEnd.SetActive(false);
    }
}

/// <summary>Tells its target of the flight.</summary>
public sealed class FlyItem : BaseFlyItem
{
    public void OnFlyStart(IFlyTarget flyTarget) => flyTarget.OnFlyStart();

    public override void OnFlyEnd(IFlyTarget flyTarget)
    {
        base.OnFlyEnd(flyTarget);
        if (flyTarget.Alive()) flyTarget.OnFlyFinished();
    }
}
