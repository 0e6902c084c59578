namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>The collection event that a game counts towards. Not available if the game counts towards none.</summary>
public sealed class CollectEventsGameIntent(CollectEvent collectEvent, Objective objective, CollectionEventsAssets assets)
{
    public CollectEvent CollectEvent => collectEvent;
    /// <summary>The objective that the game advances.</summary>
    public Objective Objective => objective;
    public CollectionEventsAssets Assets => assets;
    /// <summary>The amount that had been collected when the game was opened.</summary>
    public int CollectionAtStart { get; } = objective.Collected;
    /// <summary>The amount that was missing at that time to complete the current step.</summary>
    public int CollectionsLeftForNextStep { get; } = objective.GetCollectionsLeftInCurrentStep();
}
