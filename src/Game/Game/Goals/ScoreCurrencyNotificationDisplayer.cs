/// <summary>Shows the score of the game that is being played.</summary>
public class ScoreCurrencyNotificationDisplayer : BaseValueNotificationDisplayer
{
    ISavedValue<GameStateVexo> savedGameState = null!;

    protected GameStateVexo GameState => savedGameState.Value!;

    [Inject]
    void Construct(ISavedValue<GameStateVexo> savedGameState) => this.savedGameState = savedGameState;

    /// <summary>Switches to the saved state of the current game, which is not always the classic one.</summary>
    protected override void OnFirstFrame()
    {
        if (GetInParents<GameScreen>()?.Intent.State is { } played) savedGameState = played;
        base.OnFirstFrame();
    }

    protected override int Getter() => GameState.Score;
    protected override IValueObserved GetSubscribingValueObserved() => savedGameState;
}
