/// <summary>Shows the score of the saved game.</summary>
public class ScoreCurrencyNotificationDisplayer : BaseValueNotificationDisplayer
{
    ISavedValue<GameStateVexo> savedGameState = null!;

    protected GameStateVexo GameState => savedGameState.Value!;

    [Inject]
    void Construct(ISavedValue<GameStateVexo> savedGameState) => this.savedGameState = savedGameState;

    protected override int Getter() => GameState.Score;
    protected override IValueObserved GetSubscribingValueObserved() => savedGameState;
}
