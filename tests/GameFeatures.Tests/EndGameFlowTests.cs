/*
 * Drives a real game from a forced end to the result screen and checks what the player sees and
 * can do on the way. A test opens a game through one of the Open helpers, ends it with
 * DebugEndGame, and advances simulated time until the screen it wants is on top of the navigation
 * stack. Time moves only when the Host runs frames, so the lengths of the runs decide which stage
 * of the sequence a test meets. The tests cover input locks, the greyed board and its screenshot,
 * leaving early, retrying and restarting.
 */
using SkiaSharp;

namespace Zorvane.Game.Tests;

/// <summary>The sequence from the end of a game to its result.</summary>
public sealed class EndGameFlowTests : GameTest
{
    static ZorvaneNavigation Navigation => ZorvaneNavigation.Instance!;
    /// <summary>
    /// The top of the stack is its last element, so a screen pushed over the game becomes the
    /// current one at once. Navigation must exist, hence Program.Start has to come first.
    /// </summary>
    static UIScreenWithoutIntent CurrentScreen => Navigation.Stack[^1];
    static GameControllerVexo Game => Player.Game;

    void Open(Action open)
    {
        Program.Start();
        open();
        Host.Run(1);
    }

    void OpenClassic() => Open(RunningGame.OpenClassic);

    /// <summary>Opens a classic game. All rows of its board look the same.</summary>
    void OpenClassic(string row)
    {
        var board = string.Join('\n', Enumerable.Repeat(row, 9));
        Open(() => PreparedGame.OpenClassic(score: 0, board, "1", "1", "1"));
    }

    static void PushLibrary() =>
        Navigation.Push<TutorialLibraryScreen, TutorialIntent>(
            ZorvaneTutorialManager.GetIntentForLibrary(""), animated: true);

    /// <summary>
    /// Eight seconds carry the sequence through to the result. Tests that need a stage in between
    /// call DebugEndGame themselves and run for less.
    /// </summary>
    void End(bool win)
    {
        Game.DebugEndGame(win);
        Host.Run(8);
    }

    [Fact]
    public void The_board_is_shown_before_the_result_which_ignores_Escape()
    {
        OpenClassic();
        Game.DebugEndGame(win: false);
        Host.Run(0.5);
        Assert.IsType<EndGameShortAnimationScreen>(CurrentScreen);

        PressEscape();
        Host.Run(1);
        Assert.IsType<EndGameScreen>(CurrentScreen);
        Assert.True(Navigation.InputEnabled);

        PressEscape();
        Assert.IsType<EndGameScreen>(CurrentScreen);

        Player.Click("Home");
        Host.Run(1);
        Assert.IsType<HomeScreen>(Assert.Single(Navigation.Stack));
    }

    [Fact]
    public void The_whole_board_turns_grey_even_at_a_low_frame_rate()
    {
        // The row has five filled cells and gaps between them, so no line is complete and 9 x 5 =
        // 45 tiles remain to be checked.
        OpenClassic(row: "#.#.#.#.#");

        Game.DebugEndGame(win: false);
        while (CurrentScreen is not EndGameScreen) Host.Frame(1.0 / 20);

        var occupied = Game.FieldController.Sockets.Where(static cell => cell.IsOccupied);
        Assert.All(occupied, static cell => Assert.Contains(cell.Tile!.GetAllInChildren<Image>(), IsGrey));

        static bool IsGrey(Image image) => image.Material?.Effect == Effect.Grey;
    }

    [Fact]
    public void The_screenshot_of_a_lost_board_keeps_its_colours()
    {
        // The ninth column stays empty, which keeps the rows incomplete; that is why the pixels of
        // just the first eight columns are sampled below.
        OpenClassic(row: "########.");

        Game.DebugEndGame(win: false);
        while (CurrentScreen is not EndGameScreen) Host.Frame();

        using var board = SKBitmap.Decode(Scene.Container.Resolve<IScreenshotHolder>().Screenshot!.Texture.ToPng());
        Assert.Equal(board.Width, board.Height);
        var cellSize = board.Width / 9f;
        Assert.All(Enumerable.Range(0, 8), column =>
        {
            // Samples the centre of a cell in the middle row. On a board 900 pixels wide a cell is
            // 100, so column 0 is read at x = 50 and column 7 at x = 750, both at y = 450. Grey
            // has equal channels, so a clear lead of green over red proves that the colour
            // survived.
            var tile = board.GetPixel((int)((column + 0.5f) * cellSize), board.Height / 2);
            Assert.True(tile.Green > tile.Red + 50, $"{tile} is grey");
        });
    }

    [Fact]
    public void The_board_snapshot_shows_the_tiles_at_normal_size()
    {
        OpenClassic();
        Assert.True(Player.Move());
        // Puts the cells into their end-of-game state first, because the snapshot must show tiles
        // at scale 1 even when it is taken from that state. The move before it guarantees a tile
        // to look at.
        foreach (var cell in Game.FieldController.Sockets) cell.SetEndGameVisualState(new(Effect.Grey));
        Host.Frame();

        var snapshot = new SceneObject("Snapshot", Game.Object).Add<BoardSnapshot>();
        snapshot.Take(Game.screen.Board);

        var tiles = snapshot.GetAllInChildren<BaseTile>();
        Assert.NotEmpty(tiles);
        Assert.All(tiles, static tile => Assert.Equal(1, tile.Rectangle.LocalScale.X));
    }

    /// <summary>The buttons appear where the figures were, so the player could hit them by accident.</summary>
    [Fact]
    public void The_result_ignores_clicks_at_first()
    {
        OpenClassic();
        Game.DebugEndGame(win: false);
        WaitFor(static () => CurrentScreen is EndGameScreen);

        // This click comes as soon as the result is on top and must have no effect. The same click
        // a second later opens a game without any further frame.
        Player.Click("Play again");
        Host.Run(1);
        Assert.IsType<EndGameScreen>(CurrentScreen);

        Player.Click("Play again");
        Assert.IsType<GameScreen>(CurrentScreen);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_end_of_game_sequence_continues_below_another_screen(bool isPage)
    {
        OpenClassic();
        Game.DebugEndGame(win: false);
        WaitFor(static () => CurrentScreen is EndGameAnimationScreen);
        // The callback counts how often the animation finishes while covered: zero would mean that
        // it stalled, two that the flow went on twice.
        var ends = 0;
        ((EndGameAnimationScreen)CurrentScreen).SetOnFinish(() => ends++);

        if (isPage) PushLibrary();
        else Navigation.Push<SettingsScreen>(animated: true);
        WaitFor(static () => CurrentScreen is EndGameScreen);
        Assert.Equal(1, ends);

        Host.Run(1);
        Assert.True(Navigation.InputEnabled);
    }

    /// <summary>
    /// The two delays leave the game at different stages of the sequence. The loop then watches for
    /// 8 x 0.5 = 4 seconds and checks after every half second, so a late result is noticed even if
    /// it would vanish again.
    /// </summary>
    [Theory, InlineData(0.1), InlineData(1.6)]
    public void No_result_is_shown_after_leaving_the_game(double seconds)
    {
        OpenClassic();
        Game.DebugEndGame(win: false);
        Host.Run(seconds);

        Navigation.PushLobby(fade: false, screenType: null, animated: true, source: "", skipPopups: false);
        for (var i = 0; i < 8; i++)
        {
            Host.Run(0.5);
            Assert.IsType<HomeScreen>(Assert.Single(Navigation.Stack));
        }
        Assert.True(Navigation.InputEnabled);
    }

    [Fact]
    public void Without_an_animation_the_result_appears_after_half_a_second()
    {
        OpenClassic();
        // The setting has to change before the game ends. The runs of 0.4 and 0.2 then enclose the
        // half second: at 0.4 the game is still shown with input locked, at 0.6 the result is
        // there and input is back.
        SDK.RemoteConfig.NewValuesFetched(new() { ["game_end_lose_animation"] = false });

        Game.DebugEndGame(win: false);
        Host.Run(0.4);
        Assert.IsType<GameScreen>(CurrentScreen);
        Assert.False(Navigation.InputEnabled);

        Host.Run(0.2);
        Assert.IsType<EndGameScreen>(CurrentScreen);
        Assert.True(Navigation.InputEnabled);
    }

    [Theory]
    [InlineData(true, "EndGameScreenBonusLevelTilesCollectWon(Clone)")]
    [InlineData(false, "EndGameScreenBonusLevelTilesCollectLost(Clone)")]
    public void Only_a_won_bonus_level_leads_to_the_next_one(bool win, string result)
    {
        Open(static () => RunningGame.OpenLevel("Gems"));
        End(win);

        Assert.Equal(result, CurrentScreen.Name);
        // The button may exist in the scene while it or a parent is inactive, so the name alone is
        // not enough.
        var hasNextLevel = Scene.FindAll<Button>()
            .Any(static button => button is { Name: "Next level", Object.ActiveInHierarchy: true });
        Assert.Equal(win, hasNextLevel);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_finished_level_can_be_played_again_without_losing_progress(bool win)
    {
        Open(static () => RunningGame.OpenLevel("Gems"));
        var level = Game.GameLogicProvider.GetLevelId();
        var bonusLevels = Scene.Container.Resolve<ISavedValue<BonusLevelsSavedData>>();
        // Stored before the game ends, so that neither a win or loss of this level nor the retry
        // may replace the 7. The empty FinalResult further down shows that the retried level
        // starts afresh.
        bonusLevels.ChangeValue(static saved => saved.HighestLevelWon = 7);
        End(win);

        ((EndGameScreen)CurrentScreen).OnClickRetry();
        Host.Run(1);
        Assert.IsAssignableFrom<GameScreen>(CurrentScreen);
        Assert.Equal(level, Game.GameLogicProvider.GetLevelId());
        Assert.Null(Game.FinalResult);
        Assert.Equal(7, bonusLevels.Value!.HighestLevelWon);
        AssertNothingFailed();
    }

    /// <summary>The program may be killed before the player has seen the result.</summary>
    [Theory, InlineData(0.1), InlineData(0.5), InlineData(2)]
    public void A_lost_game_cannot_be_resumed_after_a_restart(double seconds)
    {
        OpenClassic();
        Assert.True(Player.Move());
        Game.DebugEndGame(win: false);
        Host.Run(seconds);

        // The delays above stop the program at different points after the loss. An inactive
        // newGame object in the lobby is the sign that no saved game is on offer.
        Restart();
        Program.Start();

        var lobby = Assert.IsType<HomeScreen>(CurrentScreen);
        Assert.False(lobby.classic.newGame.ActiveSelf);
    }
}
