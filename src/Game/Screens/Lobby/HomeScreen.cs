using System.Collections;

namespace Zorvane.Scripts.Screens;

/// <summary>The first tab of the lobby: leads into the classic game, and shows how well the player did so far.</summary>
public sealed partial class HomeScreen : BaseLobbyScreen<EmptyLobbyScreenIntent>, IBoardScreen
{
    /// <summary>Stands where no game waits: a seedling in its pot.</summary>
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

    public TextLabel playText = null!, classicText = null!;
    public BoardPicture board = null!;
    /// <summary>Offered beside a game that waits.</summary>
    public SceneObject newGame = null!;

    ClassicGameUtil classicGames = null!;
    ISavedValue<GameStateVexo> classicGame = null!;

    public override LobbyScreen LobbyType => LobbyScreen.Home;
    public Rectangle Board => board.Rectangle;
    public override string ScreenName() => ScreenNames.LobbyScreen;

    protected override bool ShouldLogScreenShown() => true;

    [Inject]
    void Construct(ClassicGameUtil classicGames, ISavedValue<GameStateVexo> classicGame) =>
        (this.classicGames, this.classicGame) = (classicGames, classicGame);

    public override void OnScreenLoading() => Refresh();

    public override void OnResume()
    {
        base.OnResume();
        Refresh();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Run(GetGameReady());
    }

    /// <summary>Once the lobby has come to rest: nothing moves then that a longer frame could hold up.</summary>
    IEnumerator GetGameReady()
    {
        yield return Wait.Seconds(1);
        yield return classicGames.GetReady();
    }

    void Refresh()
    {
        // Periods that have run out begin anew.
        SavesManager.StatsInfo.ChangeValue(static stats => stats.CheckScoreAndSave(0));

        var game = classicGame.Value is { FieldData: not null } saved && saved.IsActiveState() ? saved : null;
        if (game is not null) board.Show(game.FieldData!);
        else board.Show(seedling);
        newGame.SetActive(game is not null);
        playText.Get<Localized>()!.Term = game is null ? "Lobby/Play" : "Lobby/Continue";
        classicText.Get<TextParameters>()!["SCORE"] = game?.Score.ToString("N0", Localization.Current.Culture);
        classicText.Get<Localized>()!.Term = game is null ? "Lobby/Classic/New" : "Lobby/Classic/Running";
    }

    void PlayClassic()
    {
        if (this.IsActive()) classicGames.OpenGame(newGame: false, ScreenNames.LobbyScreen);
    }

    /// <summary>Only offered while a game waits, which would be lost.</summary>
    void PlayNewClassic()
    {
        if (this.IsActive())
            PopupStartNewGameScreen.Ask(Navigation, () => classicGames.OpenGame(newGame: true, ScreenNames.LobbyScreen));
    }

    void OpenSettings()
    {
        if (this.IsActive()) Navigation.Push<SettingsScreen>(animated: true);
    }
}
