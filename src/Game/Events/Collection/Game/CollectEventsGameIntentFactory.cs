namespace Zorvane.Scripts.Managers.CollectionEvents.Gameplay;

/// <summary>Determines which collection event a game counts towards.</summary>
public sealed class CollectEventsGameIntentFactory(ICollectionEventsManager events, CollectionEventsAssets assets)
{
    /// <summary>Creates the intent for a game, or returns null if the game does not count towards any event.</summary>
    public CollectEventsGameIntent? Create(GameLogic.GameMode mode)
    {
        if (events.GetFirstAvailableEvent() is not { } collectEvent
            || !ModeRequirementChecker.IsAvailable(mode, collectEvent.Config.AvailableModes)
            || events.GetFirstAvailableObjective(collectEvent) is not { } objective)
        {
            Log("Open Game with without any objective.");
            return null;
        }

        Log($"Open Game with event id: {collectEvent.CollectEventId.Id} and objective id: {objective.ObjectiveId}.");
        return new(collectEvent, objective, assets);
    }

    static void Log(string line) => ZorvaneLogger.Log(line, ZorvaneLogger.Context.CollectionEvents);
}
