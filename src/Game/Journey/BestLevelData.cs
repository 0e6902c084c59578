namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>The mark that the player's best level of a journey carries; a new one is empty.</summary>
public sealed record BestLevelBadgeData(int Level = 0, int State = 0);

/// <summary>Supplies the best-level marks of a journey.</summary>
public interface IBestLevelDataProvider
{
    BestLevelBadgeData GetBestLevelBadgeDataGame(int levelNumber);
}

/// <summary>Stands in for the marks of a journey: no level has one.</summary>
public sealed class BestLevelDataProvider : IBestLevelDataProvider
{
    public BestLevelBadgeData GetBestLevelBadgeDataGame(int levelNumber) => new();
}
