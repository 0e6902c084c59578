/// <summary>
/// Flies copies of a tutorial card's item to a target. The item itself stays hidden from then on, as their template.
/// </summary>
public sealed class DirectorFlyItem : Component
{
    public FlyItem? flyItem;
    /// <summary>Seconds between the arrival of a copy and its destruction.</summary>
    public float destroyDelay = 0.2f;

    IFlyTarget? flyTarget;
    FlyItem? latestCopy;

    public void Initialize(IFlyTarget flyTarget) => this.flyTarget = flyTarget;

    /// <summary>Starts the flight of a new copy.</summary>
    public void DoFlyTarget()
    {
        flyItem!.Object.SetActive(false);
        latestCopy = flyItem.Instantiate(flyItem.Object.Parent);
        latestCopy.Object.SetActive(true);
        latestCopy.destroyDelay = destroyDelay;
        latestCopy.StartFlyAnimation(flyTarget, onComplete: null, delay: 0);
    }

    /// <summary>Destroys the most recent copy after a delay in seconds, even if it is still flying.</summary>
    public void DestroyFlyItem(float delay)
    {
        if (latestCopy.Alive()) latestCopy.Object.Destroy(delay);
    }
}
