using System.Numerics;

/// <summary>An item that flies to a target and is destroyed there.</summary>
public class BaseFlyItem : Component
{
    public float animationDuration;
    /// <summary>Seconds between arrival and destruction.</summary>
    public float destroyDelay = 0.2f;
    /// <summary>An effect that is instantiated at the target on arrival.</summary>
    public SceneObject? onCompleteFx;
    /// <summary>A trail that stops emitting on arrival.</summary>
    public ParticleSystem? particleSystem;
    /// <summary>
    /// The visible part of the item. If there is a trail, this part is hidden on arrival, while the trail fades out.
    /// </summary>
    public SceneObject? objectToHideAtEnd;

    /// <summary>
    /// Starts the flight. If that is impossible, for example because the target has been destroyed,
    /// <paramref name="onComplete"/> is never called.
    /// </summary>
    public void StartFlyAnimation(IFlyTarget? flyTarget, Action? onComplete, float delay)
    {
        if (!flyTarget.Alive()) return;

        if (Rectangle.IsNonVisual)
        {
            Log.Error($"'{Name}' cannot fly, because it is not part of the UI");
            return;
        }

        Object.SetParent(flyTarget.GetFlyTargetParentScreenTransform() ?? Object.Parent, keepWorld: true);
        FreeFromParent();
        FlyerToTheTarget.Fly(Rectangle, flyTarget, animationDuration, OnArrived, delay);

        void OnArrived()
        {
            onComplete?.Invoke();
            if (flyTarget.Alive()) OnFlyEnd(flyTarget);
            else Object.Destroy();
        }
    }

    public virtual void OnFlyEnd(IFlyTarget flyTarget)
    {
        Object.Destroy(destroyDelay);
        if (onCompleteFx.Alive())
        {
            var effect = onCompleteFx.Instantiate(flyTarget.GetFlyTargetTransform());
            effect.Rectangle.WorldPosition = flyTarget.Position();
        }

        if (!particleSystem.Alive()) return;

        particleSystem.Emitting = false;
        if (objectToHideAtEnd.Alive()) objectToHideAtEnd.SetActive(false);
    }

    /// <summary>
    /// Makes the item's size independent of its parent and centres its pivot, without any visible change.
    /// </summary>
    void FreeFromParent()
    {
        var size = Rectangle.Size;
        var middle = Rectangle.WorldCenter;

        var centre = new Vector2(0.5f, 0.5f);
        Rectangle.Pivot = centre;
        Rectangle.AnchorMax = centre;
        Rectangle.AnchorMin = centre;
        Rectangle.SizeDelta = size;
        Rectangle.WorldPosition = middle;
    }
}

/// <summary>
/// A flying item that notifies its target on arrival. Call <see cref="OnFlyStart"/> to report the departure too.
/// </summary>
public class FlyItem : BaseFlyItem
{
    public void OnFlyStart(IFlyTarget flyTarget) => flyTarget.OnFlyStart();

    public override void OnFlyEnd(IFlyTarget flyTarget)
    {
        base.OnFlyEnd(flyTarget);
        flyTarget.OnFlyFinished();
    }
}
