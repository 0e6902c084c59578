namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>The collection event that a game counts for; absent while none runs.</summary>
public sealed class CollectEventsGameIntent(CollectEvent collectEvent, Objective objective, CollectionEventsAssets assets)
{
    public CollectEvent CollectEvent => collectEvent;
    /// <summary>What the game advances.</summary>
    public Objective Objective => objective;
    public CollectionEventsAssets Assets => assets;
    /// <summary>What had been collected when the game was opened.</summary>
    public int CollectionAtStart { get; } = objective.Collected;
    /// <summary>What was missing then to the end of the step.</summary>
    public int CollectionsLeftForNextStep { get; } = objective.GetCollectionsLeftInCurrentStep();
}
