namespace Zorvane.Missions;

/// <summary>Some of the player's missions.</summary>
public interface IMissionsListProvider
{
    IReadOnlyList<Mission> GetMissions();
}

public static class MissionsListProviderExtension
{
    public static bool HasAnyMissionWithState(this IMissionsListProvider provider, MissionProgressState state) =>
        provider.GetMissions().Any(mission => mission.State == state);
}

/// <summary>Tells when there will be other missions.</summary>
public interface IMissionsEndTimeProvider
{
    /// <summary>On the player's clock.</summary>
    DateTime AllocationLocalEndTime { get; }
}

/// <summary>The player's missions and experience.</summary>
public interface IMissionsManager : IMissionsListProvider, IMissionsEndTimeProvider
{
    /// <summary>The player has received new missions.</summary>
    event Action? MissionsChanged;

    /// <summary>Takes the missions that the server has now. Those that the player has stay until it has others.</summary>
    void Refresh();

    ISavedValue<MissionsUserData> UserData { get; }

    /// <summary>How many completed missions wait to pay.</summary>
    IntObserved MissionsToCollect { get; }

    /// <summary>Whether a game in this level brought progress that the player has not been shown.</summary>
    bool HasAnyProgressForLevel(string levelId);

    /// <summary>What the end of a game in this level shows: it needs such progress.</summary>
    MissionsEndGameScreenIntent CreateMissionEndGameScreenIntent(string levelId, GameLogic.GameMode gameMode);

    MissionsLevelInfo GetLevelInfo(int level);
    /// <summary>The player's level.</summary>
    MissionsLevelDto GetLevelData();
    /// <summary>What it takes to get to a level from the one before.</summary>
    long GetXpForLevelUpToLevel(int targetLevel);
    /// <summary>All the experience that was ever earned.</summary>
    long GetCumulativeXp();
    void DebugSetupXp(int xp);
}
