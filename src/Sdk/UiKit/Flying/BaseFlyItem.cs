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
    /// <summary>What vanishes at once on arrival, while the trail fades.</summary>
    public SceneObject? objectToHideAtEnd;

    public void StartFlyAnimation(IFlyTarget? flyTarget, Action? onComplete, float delay)
    {
        if (!flyTarget.Alive()) return;
        if (Rectangle.IsPlain)
        {
            Log.Error($"'{Name}' is not part of the UI and has no rectangle there: it cannot fly");
            return;
        }
        Object.SetParent(flyTarget.GetFlyTargetParentScreenTransform() ?? Object.Parent, keepWorld: true);
        FreeFromParent();
        FlyerToTheTarget.Fly(Rectangle, flyTarget, animationDuration, () =>
        {
            onComplete?.Invoke();
            if (flyTarget.Alive()) OnFlyEnd(flyTarget);
            else Object.Destroy();
        }, delay);
    }

    public virtual void OnFlyEnd(IFlyTarget flyTarget)
    {
        Object.Destroy(destroyDelay);
        if (onCompleteFx.Alive())
            onCompleteFx.Instantiate(flyTarget.GetFlyTargetTransform()).Rectangle.WorldPosition = flyTarget.Position();
        if (!particleSystem.Alive()) return;
        particleSystem.Emitting = false;
        if (objectToHideAtEnd.Alive()) objectToHideAtEnd.SetActive(false);
    }

    /// <summary>Keeps size and place, whatever the item was stretched by or hung from, and lets its middle fly.</summary>
    void FreeFromParent()
    {
        var (size, middle) = (Rectangle.Size, Rectangle.WorldMiddle);
        Rectangle.AnchorMin = Rectangle.AnchorMax = Rectangle.Pivot = new(0.5f, 0.5f);
        Rectangle.SizeDelta = size;
        Rectangle.WorldPosition = middle;
    }
}

/// <summary>Tells its target of the flight.</summary>
public class FlyItem : BaseFlyItem
{
    public void OnFlyStart(IFlyTarget flyTarget) => flyTarget.OnFlyStart();

    public override void OnFlyEnd(IFlyTarget flyTarget)
    {
        base.OnFlyEnd(flyTarget);
        flyTarget.OnFlyFinished();
    }
}
