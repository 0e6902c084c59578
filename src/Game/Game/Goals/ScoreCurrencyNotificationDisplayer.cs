/// <summary>Shows the score of the game on its screen.</summary>
public class ScoreCurrencyNotificationDisplayer : BaseValueNotificationDisplayer
{
    ISavedValue<GameStateVexo> savedGameState = null!;

    protected GameStateVexo GameState => savedGameState.Value!;

    [Inject]
    void Construct(ISavedValue<GameStateVexo> savedGameState) => this.savedGameState = savedGameState;

    /// <summary>Not every game is played over the player's classic save.</summary>
    protected override void OnFirstFrame()
    {
        if (GetInParents<GameScreen>()?.Intent.State is { } played) savedGameState = played;
        base.OnFirstFrame();
    }

    protected override int Getter() => GameState.Score;
    protected override IValueObserved GetSubscribingValueObserved() => savedGameState;
}
