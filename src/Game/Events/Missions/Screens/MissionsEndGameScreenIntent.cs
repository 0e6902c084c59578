namespace Zorvane.Scripts.Screens;

/// <summary>The missions that a game has advanced.</summary>
public readonly struct MissionsEndGameScreenIntent(IEnumerable<Mission> missions, GameLogic.GameMode gameMode) : IMissionsListProvider
{
    public IReadOnlyList<Mission> Missions { get; } = [.. missions];
    /// <summary>The mode of that game.</summary>
    public GameLogic.GameMode GameMode { get; } = gameMode;

    public IReadOnlyList<Mission> GetMissions() => Missions;
}
