namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>Logs the analytics events of a game. A game counts as started once the first move is made.</summary>
public interface IGameplayAnalyticsController
{
    void SetGameController(GameControllerVexo controller);
    void LoggingInit();
    void LoggingTimeReset();
    void LoggingStepTimerReset();
    void LoggingStartGame();
    void LoggingScoreReachedEvent(int score);
    void LoggingGameEnd(GameFinalResult result);
    void LoggingCrashOnTutorial(string? figureName, int coordsCount);
}
