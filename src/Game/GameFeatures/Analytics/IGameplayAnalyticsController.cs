namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>
/// Logs analytics events about a game. The game counts as started once the player places a figure or uses a power-up.
/// </summary>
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
