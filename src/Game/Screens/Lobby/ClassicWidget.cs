namespace Zorvane.Scripts.Screens;

/// <summary>Which buttons the widget offers.</summary>
public enum ClassicWidgetState { NewGameAndContinue = 0, ContinueOnly = 1, NewGameOnly = 2 }

/// <summary>Shows the saved classic game, or invites the player to start a new one.</summary>
public sealed partial class ClassicWidget : LobbyScreenWidget
{
    /// <summary>The image for when there is no saved game: a seedling in a pot.</summary>
    static readonly string[] seedling =
    [
        "         ",
        " GG   GG ",
        " GGG GGG ",
        "  GG GG  ",
        "    G    ",
        "    G    ",
        "  YYYYY  ",
        "   YYY   ",
        "   YYY   ",
    ];

    public UIState<ClassicWidgetState> widgetState = new();
    public TextLabel? playText;
    /// <summary>The score of the saved game, or an invitation.</summary>
    public TextLabel gameText = null!;
    public BoardPicture board = null!;
    /// <summary>Only shown if there is a saved game.</summary>
    public SceneObject newGame = null!;

    ISavedValue<GameStateVexo> gameState = null!;
    ClassicGameUtil classicGames = null!;

    [Inject]
    void Construct(ISavedValue<GameStateVexo> gameState, ClassicGameUtil classicGames)
    {
        this.gameState = gameState;
        this.classicGames = classicGames;
    }

    public override void Refresh()
    {
        var saved = gameState.Value;
        var hasGame = saved is { FieldData: not null } && saved.IsActiveState();
        var game = hasGame ? saved : null;
        if (game is null) board.Show(seedling);
        else board.Show(game.FieldData!);

        widgetState.SetState(game is null ? ClassicWidgetState.NewGameOnly : ClassicWidgetState.NewGameAndContinue);
        if (playText.Alive()) playText.Get<Localized>()!.Term = game is null ? "Lobby/Play" : "Lobby/Continue";

        gameText.Get<TextParameters>()!["SCORE"] = game?.Score.ToString("N0", Localization.Current.Culture);
        gameText.Get<Localized>()!.Term = game is null ? "Lobby/Classic/New" : "Lobby/Classic/Running";
    }

    /// <summary>Continues the saved game, or starts a new one.</summary>
    public void OnClickContinueButton()
    {
        if (IsScreenActive()) Open(newGame: false);
    }

    /// <summary>Starts a new game, which replaces the saved one.</summary>
    public void OnClickPlayNewGameButton()
    {
        if (IsScreenActive()) Open(newGame: true);
    }

    bool IsScreenActive() => Object.GetInParents<UIScreenWithoutIntent>().IsActive();

    void Open(bool newGame) => classicGames.OpenGame(
        newGame, ScreenNames.GetScreenNameByLobbyType(LobbyType), placement: ZorvaneAdPlacements.GameStartFromLobby);
}
