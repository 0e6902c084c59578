/*
 * Listens for the end of a game from Initialize until Dispose and passes the result to the
 * end-of-game controller, whose lazy injection defers resolving it until then.
 */
namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Starts the end-of-game flow when a game is over.</summary>
public sealed class EndGameFlowEntryPoint(GameCycleEvents gameEvents, LazyInject<EndGameController> endGameController)
    : IInitializable, IDisposable
{
    public void Initialize() => gameEvents.GameOver += HandleGameOver;
    public void Dispose() => gameEvents.GameOver -= HandleGameOver;

    void HandleGameOver(GameFinalResult result) =>
        TaskExtensions.RunTask(() => endGameController.Value!.Execute(result));
}
