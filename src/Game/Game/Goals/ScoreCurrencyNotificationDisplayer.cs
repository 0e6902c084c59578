/// <summary>Shows the score of the current game.</summary>
public class ScoreCurrencyNotificationDisplayer : BaseValueNotificationDisplayer
{
    ISavedValue<GameStateVexo> savedGameState = null!;

    protected GameStateVexo GameState => savedGameState.Value!;

    [Inject]
    void Construct(ISavedValue<GameStateVexo> savedGameState) => this.savedGameState = savedGameState;

    /// <summary>
    /// Switches to the state of the current game, because the injected state may belong to another game.
    /// </summary>
    protected override void OnFirstFrame()
    {
        if (GetInParents<GameScreen>()?.Intent.State is { } played) savedGameState = played;
        base.OnFirstFrame();
    }

    protected override int Getter() => GameState.Score;
    protected override IValueObserved GetSubscribingValueObserved() => savedGameState;
}
