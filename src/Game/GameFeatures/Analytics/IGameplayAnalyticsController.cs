namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>Logs analytics events about a game.</summary>
public interface IGameplayAnalyticsController
{
    void LoggingStartGame();
    void LoggingScoreReachedEvent(int score);
    void LoggingGameEnd(GameFinalResult result);
    void LoggingCrashOnTutorial(string? figureName, int coordsCount);
}
