namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>
/// The collection event that a game counts towards. The container resolves it to null if there is none.
/// </summary>
public sealed class CollectEventsGameIntent(
    CollectEvent collectEvent,
    Objective objective,
    CollectionEventsAssets assets)
{
    public CollectEvent CollectEvent => collectEvent;
    /// <summary>The objective that the game advances.</summary>
    public Objective Objective => objective;
    public CollectionEventsAssets Assets => assets;
    /// <summary>The amount already collected when the game was opened.</summary>
    public int CollectionAtStart { get; } = objective.Collected;
    /// <summary>The amount still needed to complete the current step when the game was opened.</summary>
    public int CollectionsLeftForNextStep { get; } = objective.GetCollectionsLeftInCurrentStep();
}
