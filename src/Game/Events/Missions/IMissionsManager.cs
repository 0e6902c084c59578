namespace Zorvane.Missions;

/// <summary>Provides a list of missions.</summary>
public interface IMissionsListProvider
{
    IReadOnlyList<Mission> GetMissions();
}

public static class MissionsListProviderExtension
{
    public static bool HasAnyMissionWithState(this IMissionsListProvider provider, MissionProgressState state) =>
        provider.GetMissions().Any(mission => mission.State == state);
}

/// <summary>Provides the time at which the current missions end.</summary>
public interface IMissionsEndTimeProvider
{
    /// <summary>
    /// The end time in the player's local time, or the current time if no missions have been loaded yet.
    /// </summary>
    DateTime AllocationLocalEndTime { get; }
}

/// <summary>Manages the player's missions and XP.</summary>
public interface IMissionsManager : IMissionsListProvider, IMissionsEndTimeProvider
{
    /// <summary>Raised when the missions have been loaded or replaced.</summary>
    event Action? MissionsChanged;

    /// <summary>
    /// Starts or resumes the player's missions from the current config, unless they are already running.
    /// </summary>
    void Refresh();

    ISavedValue<MissionsUserData> UserData { get; }

    /// <summary>The number of completed missions whose reward has not been collected yet.</summary>
    IntObserved MissionsToCollect { get; }

    /// <summary>Whether there is mission progress from this level to show after the game.</summary>
    bool HasAnyProgressForLevel(string levelId);

    /// <summary>
    /// Creates the intent for the screen shown after a game. Only call this if there is mission progress for the level.
    /// </summary>
    MissionsEndGameScreenIntent CreateMissionEndGameScreenIntent(string levelId, GameLogic.GameMode gameMode);

    MissionsLevelInfo GetLevelInfo(int level);
    /// <summary>Returns the player's current level and the XP gained in it.</summary>
    MissionsLevelDto GetLevelData();
    /// <summary>Returns the XP needed to advance from the previous level to the given one, or 0 for level 1.</summary>
    long GetXpForLevelUpToLevel(int targetLevel);
    /// <summary>Returns the total XP the player has ever earned.</summary>
    long GetCumulativeXp();
    void DebugSetupXp(int xp);
}
