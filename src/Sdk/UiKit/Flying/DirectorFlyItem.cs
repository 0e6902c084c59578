/// <summary>Lets a copy of the item on a tutorial card fly to a target, and keeps the original for the next time.</summary>
public sealed class DirectorFlyItem : Component
{
    public FlyItem? flyItem;
    public float destroyDelay = 0.2f;

    IFlyTarget? flyTarget;
    FlyItem? flyItemClone;

    public void Initialize(IFlyTarget flyTarget) => this.flyTarget = flyTarget;

    public void DoFlyTarget()
    {
        flyItemClone = flyItem!.Instantiate(flyItem!.Object.Parent);
        flyItem.Object.SetActive(false);
        flyItemClone.Object.SetActive(true);
        flyItemClone.StartFlyAnimation(flyTarget, () => DestroyFlyItem(destroyDelay), 0);
    }

    /// <summary>Destroys the copy that was started last.</summary>
    public void DestroyFlyItem(float delay)
    {
        if (flyItemClone.Alive()) flyItemClone.Object.Destroy(delay);
    }
}
