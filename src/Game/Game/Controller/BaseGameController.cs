namespace Zorvane.Scripts.Game;

/// <summary>What the controllers of games share: their board, their screen and what is played on it.</summary>
public abstract class BaseGameController : Component
{
    public GemsConfig? gemsConfig;
    public FieldController fieldController = null!;
    public TileCreator tileCreator = null!;
    /// <summary>Views that are drawn above the board's tiles.</summary>
    public List<Rectangle> fieldUIElements = [];
    public GameScreen screen = null!;

    public Screens.GameIntent GameIntent => screen.Intent;
    public GameLogic.ScoreMode CurrentScoreMode => GameIntent.Info!.ScoreMode;
    public GameLogic.GameMode CurrentGameMode => GameIntent.Info!.GameLogicComponentsProvider.GameMode();
    public TileCreator TileCreator => tileCreator;
    public FieldController FieldController => fieldController;

    /// <summary>Every tile of the board appears.</summary>
    public void PlayStartAnimation() => fieldController.PlayStartAnimation();
}
