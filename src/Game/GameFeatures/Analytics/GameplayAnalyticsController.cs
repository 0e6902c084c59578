using Zorvane.Scripts.Game;

namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>Starts a game cycle at its first move. The events themselves are not sent yet.</summary>
public sealed class GameplayAnalyticsController(GameCycleEventsStateInfo cycle) : IGameplayAnalyticsController
{
    GameControllerVexo controller = null!;

    public void SetGameController(GameControllerVexo controller) => this.controller = controller;
    public void LoggingInit() { }
    public void LoggingTimeReset() { }
    public void LoggingStepTimerReset() { }
    public void LoggingScoreReachedEvent(int score) { }
    public void LoggingCrashOnTutorial(string? figureName, int coordsCount) { }

    public void LoggingStartGame()
    {
        if (cycle.GameStartLogged) return;
        controller.GetState()!.HasGameStarted = true;
        cycle.GameStartLogged = true;
        cycle.GameEndLogged = false;
        controller.GameTimerStateChange(true);
        if (controller.GameIntent.Tutorial) return;
        var logic = controller.GameLogicProvider;
        controller.FigureGenerationOnGameStart(sessionsCount: 0, GameLevelStatsManager.Instance.GetLevelNumberOfAttemptsForCurrentSession(logic.GetLevelId()));
        GameControllerVexo.GameCycleEvents.RaiseGameStarted(logic);
    }

    public void LoggingGameEnd(GameFinalResult result)
    {
        if (cycle.GameStartLogged) cycle.GameEndLogged = true;
    }
}
