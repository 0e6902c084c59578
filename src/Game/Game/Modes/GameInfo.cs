namespace Zorvane.Scripts.Game;

/// <summary>A command that runs when a game has ended.</summary>
public interface IGameEndCommand
{
    void GameEndResult(GameFinalResult finalResult);
}

/// <summary>Describes a game: its rules, its score mode, its level, and the commands to run when it ends.</summary>
public sealed class GameInfo(
    IGameLogicComponentsProvider gameLogic, GameLogic.ScoreMode mode, IBestLevelDataProvider? bestLevelDataProvider)
{
    readonly List<IGameEndCommand> gameEndResultCommands = [];

    /// <summary>Describes the level being played. Null in classic games, for example.</summary>
    public LevelInfo? LevelInfo { get; set; }
    public GameLogic.ScoreMode ScoreMode => mode;
    public IGameLogicComponentsProvider GameLogicComponentsProvider => gameLogic;

    public GameInfo AddGameEndResultCommands(params IGameEndCommand[] commands)
    {
        gameEndResultCommands.AddRange(commands);
        return this;
    }

    /// <summary>Counts the attempt, then runs the commands in order. If one fails, the others still run.</summary>
    public void ProcessGameFinal(GameFinalResult result)
    {
        Log.Guard(() => GameLevelStatsManager.Instance.SetGameFinished(gameLogic.GetLevelId()));
        foreach (var command in gameEndResultCommands) Log.Guard(() => command.GameEndResult(result));
    }

    public BestLevelBadgeData GetBestLevelBadgeData()
    {
        if (bestLevelDataProvider is null || LevelInfo is null) return new();
        if (gameLogic.GameMode() != GameLogic.GameMode.Journey) return new();
        return bestLevelDataProvider.GetBestLevelBadgeDataGame(LevelInfo.Number);
    }
}
