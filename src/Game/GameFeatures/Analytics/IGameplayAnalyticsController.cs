namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>Tells the analytics what happens in a game, and marks the first move of a game cycle as its start.</summary>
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
