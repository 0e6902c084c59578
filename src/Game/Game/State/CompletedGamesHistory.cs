namespace Zorvane.Scripts.Helpers;

/// <summary>The score and mode of a completed game.</summary>
public sealed record CompletedGamesHistoryRecord(int Score, GameLogic.GameMode GameMode);

/// <summary>The most recent completed games of certain modes.</summary>
public class CompletedGamesHistory(GameLogic.GameMode[] allowedGameModes)
    : SimpleHistory<CompletedGamesHistoryRecord>("CompletedGamesHistory")
{
    /// <summary>Raised after a completed game has been added.</summary>
    public event Action? OnRecordAdded;

    protected override int MaxHistorySize => 1000;

    public override void Initialize()
    {
        base.Initialize();
        GameControllerVexo.GameCycleEvents.GameOver += AddGameEndRecord;
    }

    /// <summary>Returns whether the history contains at least the given number of games.</summary>
    public bool HasEnoughDataForPeriod(int completedGamesSize) => History.Count >= completedGamesSize;

    void AddGameEndRecord(GameFinalResult result)
    {
        if (!allowedGameModes.Contains(result.GameMode)) return;

        AddRecord(new(result.Score, result.GameMode));
        OnRecordAdded?.Invoke();
    }
}
