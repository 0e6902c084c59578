namespace Zorvane.Scripts.Game;

/// <summary>The base class for game controllers, with access to the board, the screen and its intent.</summary>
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

    /// <summary>Plays the start animation of the board.</summary>
    public void PlayStartAnimation() => fieldController.PlayStartAnimation();
}
