namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>Tells which level of earlier journeys the player may pass next.</summary>
public interface IBestLevelDataProvider
{
    BestLevelBadgeData GetBestLevelBadgeDataMap();
    /// <summary>The mark that the win of a level has passed; an empty one where it passed none.</summary>
    BestLevelBadgeData GetBestLevelBadgeDataGame(int level);
}

public sealed class BestLevelDataProvider : IBestLevelDataProvider
{
    public BestLevelBadgeData GetBestLevelBadgeDataMap() => default;
    public BestLevelBadgeData GetBestLevelBadgeDataGame(int level) => default;
}
