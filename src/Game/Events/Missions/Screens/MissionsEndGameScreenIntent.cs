namespace Zorvane.Scripts.Screens;

/// <summary>The missions to show after a game.</summary>
public readonly struct MissionsEndGameScreenIntent(IEnumerable<Mission> missions, GameLogic.GameMode gameMode)
    : IMissionsListProvider
{
    public IReadOnlyList<Mission> Missions { get; } = [.. missions];
    /// <summary>The mode of the game that has ended.</summary>
    public GameLogic.GameMode GameMode { get; } = gameMode;

    public IReadOnlyList<Mission> GetMissions() => Missions;
}
