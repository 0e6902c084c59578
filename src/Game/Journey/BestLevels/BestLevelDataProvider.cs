namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>Provides the badges for the player's best levels in earlier journeys.</summary>
public interface IBestLevelDataProvider
{
    BestLevelBadgeData GetBestLevelBadgeDataMap();
    /// <summary>
    /// Returns the badge that the player passes by winning the given level, or the default value if there is none.
    /// </summary>
    BestLevelBadgeData GetBestLevelBadgeDataGame(int level);
}

/// <summary>
/// Provides a badge for the last level won in the previous journey. Once the player has passed it, provides one for
/// their best level ever.
/// </summary>
public sealed class BestLevelDataProvider(
    IRemoteConfig remoteConfig, IJourneySaveManager saves, LazyInject<IJourneyManager> journey) : IBestLevelDataProvider
{
    int? ActiveId => journey.Value!.ActiveProgressionEventData?.EventData.Id;
    bool IsShown => remoteConfig.GetObject<BestLevelBadgesConfig>("journey_badges_config") is { ShowOnMap: true };
    IEnumerable<ProgressionEventSaveData> OtherJourneys =>
        saves.EventsSaves.Where(record => record.Id != ActiveId && record.LevelCompleted > 0);

    public BestLevelBadgeData GetBestLevelBadgeDataMap()
    {
        if (!IsShown || journey.Value!.GetActiveEventSaveData() is not { } save) return default;

        return CreateDataForLevel(save.LevelCompleted);
    }

    public BestLevelBadgeData GetBestLevelBadgeDataGame(int level)
    {
        if (!IsShown) return default;

        var passed = CreateDataForLevel(level - 1);
        return CreateDataForLevel(level).State == passed.State ? default : passed;
    }

    /// <summary>Returns the next badge to beat for a player who has won the given number of levels.</summary>
    BestLevelBadgeData CreateDataForLevel(int completed)
    {
        if (ActiveId is null || !OtherJourneys.Any()) return default;

        var best = OtherJourneys.Max(static record => record.LevelCompleted);
        if (best < completed) return default;

        var previousJourney = OtherJourneys
            .Where(static record => record.EventState is not null)
            .MaxBy(static record => record.EventState!.Value.StartedAtTime);
        var previous = previousJourney?.LevelCompleted ?? 0;
        return previous == best || previous < completed
            ? new(best, BestLevelBadgeState.BestEver)
            : new(previous, BestLevelBadgeState.PreviousBest);
    }
}
