/// <summary>Flies a copy of a tutorial card's item to a target and keeps the original for reuse.</summary>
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
        flyItemClone.destroyDelay = destroyDelay;
        flyItemClone.StartFlyAnimation(flyTarget, onComplete: null, delay: 0);
    }

    /// <summary>Destroys the most recent copy.</summary>
    public void DestroyFlyItem(float delay)
    {
        if (flyItemClone.Alive()) flyItemClone.Object.Destroy(delay);
    }
}
