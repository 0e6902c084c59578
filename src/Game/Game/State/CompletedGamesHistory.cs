namespace Zorvane.Scripts.Helpers;

/// <summary>One finished game.</summary>
public sealed record CompletedGamesHistoryRecord(int Score, GameLogic.GameMode GameMode);

/// <summary>The last games of some modes that were played to their end.</summary>
public class CompletedGamesHistory(GameLogic.GameMode[] allowedGameModes)
    : SimpleHistory<CompletedGamesHistoryRecord>("CompletedGamesHistory")
{
    /// <summary>After the record was saved.</summary>
    public event Action? OnRecordAdded;

    protected override int MaxHistorySize => 1000;

    public override void Initialize()
    {
        base.Initialize();
        GameControllerVexo.GameCycleEvents.GameOver += AddGameEndRecord;
    }

    /// <summary>Tells whether the newest games are enough for a statement over so many of them.</summary>
    public bool HasEnoughDataForPeriod(int completedGamesSize) => History.Count >= completedGamesSize;

    void AddGameEndRecord(GameFinalResult result)
    {
        if (!allowedGameModes.Contains(result.GameMode)) return;
        AddRecord(new(result.Score, result.GameMode));
        OnRecordAdded?.Invoke();
    }
}
