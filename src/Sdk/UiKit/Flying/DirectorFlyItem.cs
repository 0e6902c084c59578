/// <summary>Lets the item on a tutorial's card fly, and keeps it for the next time.</summary>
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

    /// <summary>Ends the last item that set out.</summary>
    public void DestroyFlyItem(float delay)
    {
        if (flyItemClone.Alive()) flyItemClone.Object.Destroy(delay);
    }
}
