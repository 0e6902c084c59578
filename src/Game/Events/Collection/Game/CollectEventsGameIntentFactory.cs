namespace Zorvane.Scripts.Managers.CollectionEvents.Gameplay;

/// <summary>Decides for what a new game collects.</summary>
public sealed class CollectEventsGameIntentFactory(ICollectionEventsManager events, CollectionEventsAssets assets)
{
    /// <summary>Null for a game that collects nothing.</summary>
    public CollectEventsGameIntent? Create(GameLogic.GameMode mode)
    {
        if (events.GetFirstAvailableEvent() is not { } collectEvent
            || !ModeRequirementChecker.IsAvailable(mode, collectEvent.Config.AvailableModes)
            || events.GetFirstAvailableObjective(collectEvent) is not { } objective)
        {
            Note("Open Game with without any objective.");
            return null;
        }
        Note($"Open Game with event id: {collectEvent.CollectEventId.Id} and objective id: {objective.ObjectiveId}.");
        return new(collectEvent, objective, assets);
    }

    static void Note(string line) => ZorvaneLogger.Log(line, ZorvaneLogger.Context.CollectionEvents);
}
