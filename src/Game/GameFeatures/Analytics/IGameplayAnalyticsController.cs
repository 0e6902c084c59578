namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>Logs analytics events about a game.</summary>
public interface IGameplayAnalyticsController
{
    /// <summary>Prepares the counters for the game that has just opened, which may be a resumed one.</summary>
    void LoggingInit();

    /// <summary>Resets the number of placed figures, because a new game starts.</summary>
    void LoggingTimeReset();

    /// <summary>Counts a placed figure.</summary>
    void LoggingStepTimerReset();

    /// <summary>Logs the start of the game, also when it is resumed or continued after a loss.</summary>
    void LoggingStartGame();

    /// <summary>Logs the highest score milestone that has been reached, unless it took very few moves.</summary>
    void LoggingScoreReachedEvent(int score);

    /// <summary>Logs the end of the game, unless this has already been done or the start was not logged.</summary>
    void LoggingGameEnd(GameFinalResult result);

    /// <summary>Logs that the tutorial cannot go on, because the figure for its next move does not fit.</summary>
    /// <param name="coordsCount">The number of cells that the figure fills.</param>
    void LoggingCrashOnTutorial(string? figureName, int coordsCount);
}
