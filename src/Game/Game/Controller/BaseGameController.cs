namespace Zorvane.Scripts.Game;

/// <summary>The common base of game controllers, with the board, the screen and the game it was opened with.</summary>
public abstract class BaseGameController : Component
{
    public GemsConfig? gemsConfig;
    public FieldController fieldController = null!;
    public TileCreator tileCreator = null!;
    /// <summary>Views drawn above the tiles of the board.</summary>
    public List<Rectangle> fieldUIElements = [];
    public GameScreen screen = null!;

    public Screens.GameIntent GameIntent => screen.Intent;
    public GameLogic.ScoreMode CurrentScoreMode => GameIntent.Info!.ScoreMode;
    public GameLogic.GameMode CurrentGameMode => GameIntent.Info!.GameLogicComponentsProvider.GameMode();
    public TileCreator TileCreator => tileCreator;
    public FieldController FieldController => fieldController;

    /// <summary>Plays the animation in which the tiles of the board appear.</summary>
    public void PlayStartAnimation() => fieldController.PlayStartAnimation();
}
