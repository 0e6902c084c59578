namespace Zorvane.Scripts.Game;

/// <summary>
/// The lifecycle events of all games. This object outlives the games, so the components of a game must unsubscribe.
/// </summary>
public sealed class GameCycleEvents
{
    public event Action<IGameLogicComponentsProvider>? GameStarted;
    public event Action<GameFinalResult>? GameOver;
    public event Action<int>? BankCountUpdated;
    public event Action<int>? MoveCountUpdated;
    public event Action? GameStartSequenceCompleted;

    public void RaiseGameStarted(IGameLogicComponentsProvider logic) => GameStarted.SafeInvoke(logic);
    public void RaiseGameOver(GameFinalResult result) => GameOver.SafeInvoke(result);
    public void RaiseBankCountUpdated(int bankNumber) => BankCountUpdated.SafeInvoke(bankNumber);
    public void RaiseMoveCountUpdated(int moves) => MoveCountUpdated.SafeInvoke(moves);
    public void RaiseGameStartSequenceCompleted() => GameStartSequenceCompleted.SafeInvoke();
}
