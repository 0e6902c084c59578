/*
 * Plays games to their end and checks what follows: the closing animation, the result screen, the
 * offer to play on and its payment, and what survives a restart. The Open methods start the
 * program and open a game, End or DebugEndGame forces the result, and the tests then click, wait,
 * cover the game with another screen or restart. Game, Navigation and CurrentScreen are looked up
 * on every use, so they stand for the new objects after a restart. Host.Run moves the game's time,
 * and several of the durations stop in the middle of a sequence.
 */
using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Zorvane.Game.Tests;

public sealed class EndGameFlowTests : GameTest
{
    static ZorvaneNavigation Navigation => ZorvaneNavigation.Instance!;
    static UIScreenWithoutIntent CurrentScreen => Navigation.Stack[^1];
    static GameControllerVexo Game => Player.Game;
    static long Coins => SingleInstance<EconomyManager>.Instance!.GetItemAmount<CoinsData>();

    /// <summary>
    /// Starts the program first. Local overrides of the config are set before this call, fetched
    /// values after it.
    /// </summary>
    void Open(Action open)
    {
        Program.Start();
        open();
        Host.Run(1);
    }

    void OpenClassic() => Open(RunningGame.OpenClassic);

    void OpenLevel(string name, GameLogic.GameMode mode) => Open(() => RunningGame.OpenLevel(name, mode));

    /// <summary>Opens a classic game. All rows of its board look the same.</summary>
    void OpenClassic(string row)
    {
        // A row has nine characters, # for a tile and a dot for a gap, and is repeated into a
        // square of nine rows.
        var board = string.Join('\n', Enumerable.Repeat(row, 9));
        Open(() => PreparedGame.OpenClassic(score: 0, board, "1", "1", "1"));
    }

    /// <summary>
    /// The library is a whole page: the game below it becomes inactive while it is open.
    /// </summary>
    static void PushLibrary() =>
        Navigation.Push<TutorialLibraryScreen, TutorialIntent>(
            ZorvaneTutorialManager.GetIntentForLibrary(""), animated: true);

    void End(bool win)
    {
        Game.DebugEndGame(win);
        Host.Run(8);
    }

    /// <summary>
    /// Leaves the player on the result of a lost level, where the default config offers a play-on.
    /// </summary>
    void LoseLevel()
    {
        OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(2);
        Assert.True(Player.Move());
        End(win: false);
    }

    /// <summary>
    /// Writes the play-on straight into the state, past the button and the payment, and leaves the
    /// result screen open.
    /// </summary>
    void LoseLevelAndBuyPlayOn()
    {
        LoseLevel();
        Game.AddPlayOnUseToGameState("Game_End", "Game_End", placeableBankCount: 1);
    }

    [Theory]
    [InlineData("""{ "rocket_layout": { "type": "diamond" }, "purchase_type": "coins" }""")]       // no price
    [InlineData("""{ "rocket_layout": null, "purchase_type": "rewarded_ad" }""")]
    [InlineData("""{ "rocket_layout": { "type": "spiral" }, "purchase_type": "rewarded_ad" }""")]   // unknown layout
    [InlineData("""{ "level": null, "purchase_type": "rewarded_ad" }""")]
    public void No_play_on_is_offered_if_its_config_is_invalid(string terms)
    {
        var config = JObject.Parse(terms);
        config["available"] = true;
        // Fills in a missing level only. An explicit null in the JSON is a token of its own and
        // not null to C#, so the last case keeps it.
        config["level"] ??= new JObject { ["purchase_attempts"] = 3 };
        Program.Start();
        SDK.RemoteConfig.NewValuesFetched(new() { ["play_on"] = config });

        RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(2);
        Assert.True(Player.Move());
        End(win: false);

        Assert.IsType<EndGameScreen>(CurrentScreen);
        Assert.Null(Scene.Find<PlayOnButton>());
        AssertNothingFailed();
    }

    [Theory]
    [InlineData(2, 0, false)]
    [InlineData(3, 0, true)]
    [InlineData(3, 1, true)]
    [InlineData(3, 2, false)]
    [InlineData(3, 2, true, 9999)]   // no limit
    [InlineData(3, 10000, true, 9999)]
    public void A_play_on_is_offered_from_the_third_attempt_up_to_the_purchase_limit(
        int attempts, int used, bool isOffered, int maxPurchases = 2)
    {
        // The offer starts at the third attempt, so 2 is too few, and ends once the purchases used
        // reach the limit, so 2 of 2 is too many. A limit of 9999 stands for none: even 10000 uses
        // do not end it.
        PlayOnConfig terms = new()
        {
            Available = true,
            Level = new() { PurchaseAttempts = maxPurchases, SurfaceFromAttempt = 3 },
            RawPurchaseType = "rewarded_ad",
            Type = "figure_bank",
        };
        PlayOnPowerUp playOn = new(available: true, terms);

        Assert.Equal(isOffered, playOn.IsAvailable(used, attempts));
        Assert.False(new PlayOnPowerUp(available: false, terms).IsAvailable(used, attempts));
    }

    [Fact]
    public void Unknown_types_of_play_on_are_not_offered()
    {
        PlayOnConfig terms = new()
        {
            Available = true,
            Level = new() { PurchaseAttempts = 1 },
            RawPurchaseType = "rewarded_ad",
            Type = "figure_bank",
        };
        PlayOnPowerUp playOn = new(available: true, terms);
        Assert.True(playOn.IsAvailable(activationsCount: 0, levelNumberOfAttempts: 0));

        // The power-up reads the terms on each call, so a change made after its construction
        // counts.
        terms.Type = "submarine";
        Assert.False(playOn.IsAvailable(activationsCount: 0, levelNumberOfAttempts: 0));
        var failure = Assert.Single(Program.Failures);
        Assert.EndsWith("PlayOn type submarine is not implemented", failure, StringComparison.Ordinal);
    }

    /// <summary>
    /// The guaranteed banks and the next price survive a restart. The last price applies to all later purchases.
    /// </summary>
    [Fact]
    public void A_play_on_without_a_rocket_keeps_the_board_and_deals_banks_that_fit()
    {
        Open();
        Assert.True(Player.Move());
        // From 100 coins the prices 10, 30 and again 30 are taken, which leaves 90, 60 and 30. The
        // 5 coins for a lost level are not paid, or it would be 95 at first.
        foreach (var coins in (int[])[90, 60, 30])
        {
            var tiles = CountTiles();
            End(win: false);
            Player.Click("PlayOn");
            Host.Run(6);
            Assert.Equal(coins, Coins);
            Assert.Equal(tiles, CountTiles());

            // A continued game does not count as lost.
            Assert.Equal(0, Game.GameLogicProvider.GetLevelNumberOfAttempts());
            Assert.Empty(Game.GameRewardsController.PreparePendingGameModeReward(GameLogic.GameMode.Journey));

            Assert.True(DoFiguresFit());
            Restart();
            Open();
            // Two banks are guaranteed: the one dealt on continuing, and this next one, which the
            // restart must not forget. The third is an ordinary one again.
            Game.DebugRefreshFigures();
            Assert.True(DoFiguresFit());
            Game.DebugRefreshFigures();
            Assert.False(DoFiguresFit());
        }

        // All three purchases are used up. The 30 coins left would still pay for another.
        End(win: false);
        Assert.Null(Scene.Find<PlayOnButton>());

        // Hides the method of the class within this test. It sets the overrides again before every
        // start.
        void Open()
        {
            SDK.RemoteConfig.SetLocalOverrides("""
                { "initial_coins": 100, "coin_reward_for_journey_lose": 5, "play_on": {
                    "available": true, "type": "figure_bank", "figure_bank_config": { "banks_amount": 2 },
                    "level": { "purchase_attempts": 3 }, "purchase_type": "coins", "rocket_coins_cost": [10, 30] } }
                """);
            OpenLevel("Heart", GameLogic.GameMode.Journey);
            Host.Run(2);
        }

        static int CountTiles() => Game.FieldController.Sockets.Count(static cell => cell.IsOccupied);

        static bool DoFiguresFit() =>
            Array.TrueForAll(Game.FigureBank.FigureItems(), static figure => figure.ForcePlaceable);
    }

    [Fact]
    public void A_play_on_is_charged_once_and_survives_a_crash_right_after_the_payment()
    {
        const int price = 100;
        LoseLevel();
        // Read after the loss, so that coins earned by losing do not blur the price.
        var coins = Coins;

        var button = Scene.Find<PlayOnButton>()!;
        button.OnClickButton();
        button.OnClickButton();
        // Long enough for the payment to be saved, too short for the play-on to be played.
        Host.Run(0.1);
        Restart();
        OpenLevel("Heart", GameLogic.GameMode.Journey);
        Assert.Equal(coins - price, Coins);

        // The paid play-on is pending in the saved state and is played now, once.
        Host.Run(12);
        Assert.True(Game.GetState()!.IsActiveState());
        Assert.Equal(1, Game.GetState()!.PlayOnCountOfActivations);
        Assert.Null(Game.GetState()!.PendingPlayOnData);
        Assert.True(Player.Move());
    }

    [Fact]
    public void A_play_on_does_not_close_screens_opened_after_the_payment()
    {
        LoseLevel();
        Scene.Find<PlayOnButton>()!.OnClickButton();
        Navigation.Push<SettingsScreen>(animated: true);
        Host.Run(4);
        // The result screen goes from below the settings, which stay on top.
        Assert.Equal(
            [typeof(HomeScreen), typeof(GameScreen), typeof(SettingsScreen)],
            Navigation.Stack.Select(static screen => screen.GetType()));

        PressEscape();
        Host.Run(8);
        Assert.True(Player.Move());
    }

    [Fact]
    public void After_a_play_on_the_board_is_back_in_place_and_everything_around_it_is_visible()
    {
        OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(3);
        Assert.True(Player.Move());
        // Measured before the end, whose animation moves the board.
        var place = Game.screen.Board.WorldArea();

        End(win: false);
        Player.Click("PlayOn");
        Host.Run(6);

        Assert.Equal(place, Game.screen.Board.WorldArea());
        Assert.All(Game.screen.aroundBoard, static group => Assert.Equal(1, group.Alpha));
    }

    [Fact]
    public void Another_play_on_is_available_only_after_the_cooldown()
    {
        SDK.RemoteConfig.SetLocalOverrides("""
            { "initial_coins": 100, "play_on": {
                "available": true, "type": "figure_bank", "figure_bank_config": { "banks_amount": 1 },
                "level": { "purchase_attempts": 3 }, "purchase_type": "coins", "rocket_coins_cost": [10],
                "purchase_cooldown": 60 } }
            """);
        OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(2);
        Assert.True(Player.Move());

        (double Pause, int PlayOns, bool IsCoolingDown)[] attempts = [(0, 1, false), (0, 1, true), (50, 2, false)];
        // The second click comes about 12 seconds after the purchase, within the cooldown of 60,
        // and changes nothing, so the result stays open and End is skipped the third time. The
        // pause of 50 then brings the time to about 66 seconds, and the play-on is sold.
        foreach (var (pause, playOns, isCoolingDown) in attempts)
        {
            if (CurrentScreen is not EndGameScreen) End(win: false);
            Host.Run(pause);
            Assert.Equal(isCoolingDown, Scene.Find<CooldownTimerView>()!.timerView.Object.ActiveInHierarchy);
            Player.Click("PlayOn");
            Host.Run(4);
            Assert.Equal(playOns, Game.GetState()!.PlayOnCountOfActivations);
        }
    }

    [Fact]
    public void Setting_the_clock_back_does_not_extend_the_play_on_cooldown()
    {
        LoseLevelAndBuyPlayOn();
        // Notes the use at the present time, so that after the restart it lies an hour ahead of
        // the clock.
        GameLevelStatsManager.Instance.UpdatePlayOnUsageData();

        Restart(at: Host.Clock.GetUtcNow().AddHours(-1));
        OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(12);
        End(win: false);
        Player.Click("PlayOn");

        Assert.Equal(2, Game.GetState()!.PlayOnCountOfActivations);
    }

    [Theory, InlineData(540, 960), InlineData(1280, 800)]
    public void The_number_of_other_players_fits_in_the_window_alongside_a_play_on_offer(int width, int height)
    {
        Host.Resize(width, height);
        LoseLevel();
        Assert.NotNull(Scene.Find<PlayOnButton>());

        var others = Scene.Find<SocialValidationSticker>()!.Rectangle.WorldArea();
        var page = CurrentScreen.Rectangle.WorldArea();
        // Y grows upwards, so Y of an area is its lower edge.
        Assert.True(others.Y >= page.Y, $"{others} extends below {page}");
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
        // Input is on, so it is the result screen itself that ignores the next Escape.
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
        OpenClassic(row: "#.#.#.#.#");

        // A frame of a twentieth of a second may span the turn of several tiles, and none of them
        // may be left out.
        Game.DebugEndGame(win: false);
        while (CurrentScreen is not EndGameScreen) Host.Frame(1.0 / 20);

        var occupied = Game.FieldController.Sockets.Where(static cell => cell.IsOccupied);
        Assert.All(occupied, static cell => Assert.Contains(cell.Tile!.GetAllInChildren<Image>(), IsGrey));

        static bool IsGrey(Image image) => image.Material?.Effect == Effect.Grey;
    }

    [Fact]
    public void The_screenshot_of_a_lost_board_keeps_its_colours()
    {
        OpenClassic(row: "########.");

        Game.DebugEndGame(win: false);
        while (CurrentScreen is not EndGameScreen) Host.Frame();

        using var board = SKBitmap.Decode(Scene.Container.Resolve<IScreenshotHolder>().Screenshot!.Texture.ToPng());
        Assert.Equal(board.Width, board.Height);
        Assert.All(Enumerable.Range(0, 8), column =>
        {
            // The centre of each column lies at an odd number of eighteenths of the width, 1/18
            // for the first and 15/18 for the eighth. The ninth column is empty and left out.
            var tile = board.GetPixel((2 * column + 1) * board.Width / 18, board.Height / 2);
            // Grey has equal parts of red and green; these tiles are clearly green.
            Assert.True(tile.Green > tile.Red + 50, $"{tile} is grey");
        });
    }

    [Fact]
    public void The_board_snapshot_shows_the_tiles_at_normal_size()
    {
        OpenClassic();
        Assert.True(Player.Move());
        // Puts the cells into their final look directly, without the animation. The snapshot must
        // not take over its scale.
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
        // Stops as soon as the result is there, so the first click falls into the time when it is
        // ignored.
        WaitFor(static () => CurrentScreen is EndGameScreen);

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
        // The callback must come once, neither lost while covered nor repeated.
        var ends = 0;
        ((EndGameAnimationScreen)CurrentScreen).SetOnFinish(() => ends++);

        if (isPage) PushLibrary();
        else Navigation.Push<SettingsScreen>(animated: true);
        // The result comes to the top even though another screen was opened over the animation.
        WaitFor(static () => CurrentScreen is EndGameScreen);
        Assert.Equal(1, ends);

        Host.Run(1);
        Assert.True(Navigation.InputEnabled);
    }

    [Theory, InlineData(0.1), InlineData(1.6)]
    public void No_result_is_shown_after_leaving_the_game(double seconds)
    {
        OpenClassic();
        Game.DebugEndGame(win: false);
        Host.Run(seconds);

        Navigation.PushLobby(fade: false, screenType: null, animated: true, source: "", skipPopups: false);
        // Looks every half second for four seconds, so that a late result would be noticed even if
        // it closed again.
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
        SDK.RemoteConfig.NewValuesFetched(new() { ["game_end_lose_animation"] = false });

        Game.DebugEndGame(win: false);
        // 0.4 and 0.6 seconds enclose the half second, and input stays locked until the result is
        // there.
        Host.Run(0.4);
        Assert.IsType<GameScreen>(CurrentScreen);
        Assert.False(Navigation.InputEnabled);

        Host.Run(0.2);
        Assert.IsType<EndGameScreen>(CurrentScreen);
        Assert.True(Navigation.InputEnabled);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_finished_level_can_be_played_again(bool win)
    {
        OpenLevel("Gems", GameLogic.GameMode.BonusLevel);
        var level = Game.GameLogicProvider.GetLevelId();
        var bonusLevels = Scene.Container.Resolve<ISavedValue<BonusLevelsSavedData>>();
        // A record set by hand, which neither a win nor a loss of this level may change.
        bonusLevels.ChangeValue(static saved => saved.HighestLevelWon = 7);

        End(win);
        var result = win ? "Won" : "Lost";
        Assert.Equal($"EndGameScreenBonusLevelTilesCollect{result}(Clone)", CurrentScreen.Name);
        Assert.Equal(7, bonusLevels.Value!.HighestLevelWon);
        var hasNextLevel = Scene.FindAll<Button>()
            .Any(static button => button is { Name: "Next level", Object.ActiveInHierarchy: true });
        Assert.Equal(win, hasNextLevel);

        ((EndGameScreen)CurrentScreen).OnClickRetry();
        Host.Run(1);
        // A bonus level may have a screen type derived from GameScreen, which IsType would reject.
        Assert.IsAssignableFrom<GameScreen>(CurrentScreen);
        Assert.Equal(level, Game.GameLogicProvider.GetLevelId());
        Assert.Null(Game.FinalResult);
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

        Restart();
        Program.Start();

        var lobby = Assert.IsType<HomeScreen>(CurrentScreen);
        // With nothing to resume, the lobby shows no separate choice of a new game.
        Assert.False(lobby.classic.newGame.ActiveSelf);
    }

    /// <summary>
    /// The player pays on the result screen, and the program may be killed before the board is visible again.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_purchased_play_on_clears_the_centre_and_deals_new_figures(bool killed)
    {
        LoseLevelAndBuyPlayOn();
        Game.CheckStep();
        // Either way leads back to the board: from the saved state after a restart, or by closing
        // the result over the running game.
        if (killed)
        {
            Restart();
            OpenLevel("Heart", GameLogic.GameMode.Journey);
        }
        else
        {
            _ = Navigation.Pop(animated: false);
        }
        Host.Run(0.5);
        Assert.False(Navigation.InputEnabled);

        Host.Run(8);
        Assert.True(Navigation.InputEnabled);
        var state = Game.GetState()!;
        Assert.True(state.AvailableToPlay);
        Assert.Null(state.PendingPlayOnData);
        Assert.Equal(1, state.PlayOnCountOfActivations);
        // The play-on adds no move to the one made before the loss.
        Assert.Equal(1, state.Moves);

        Assert.Equal(1, CanvasGroup.At(Game.FieldController.Object).Alpha);
        // The first cell lies in the cleared area, the second outside it.
        Assert.Null(Game.FieldController.GetSocket(new(4, 2))!.Tile);
        Assert.NotNull(Game.FieldController.GetSocket(new(2, 7))!.Tile);

        var played = Game.GetState()!.GameLength;
        Host.Run(3);
        Assert.True(Player.Move());
        // Time counts again after the play-on: at least the 3 seconds waited, with room for the
        // time that the move takes.
        Assert.InRange(Game.GetState()!.GameLength, played + 3, played + 15);
        AssertNothingFailed();
    }

    /// <summary>The other screen opens before the game has started or while the rocket is flying.</summary>
    [Theory, InlineData(0), InlineData(4)]
    public void A_purchased_play_on_covered_by_another_screen_is_played_once_in_full_afterwards(double seconds)
    {
        LoseLevelAndBuyPlayOn();
        var bank = Game.GetState()!.BankNumber;
        Restart();
        Program.Start();
        RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(seconds);

        PushLibrary();
        Host.Run(2);
        Assert.False(Game.Object.ActiveInHierarchy);

        _ = Navigation.Pop(animated: false);
        Host.Run(3);
        // One rocket in both cases: a flight that was cut off starts anew and does not add a
        // second one.
        Assert.Equal(1, RocketsInFlight());

        Host.Run(9);
        Assert.Equal(0, RocketsInFlight());
        Assert.True(Navigation.InputEnabled);
        Assert.Equal(bank + 1, Game.GetState()!.BankNumber);
        Assert.All(Game.figureControllers, static slot => Assert.True(slot.FigureItem!.ForcePlaceable));

        // Rockets that have done their part may stay in the container inactive, so these are not
        // counted.
        static int RocketsInFlight() =>
            Game.rocketAnimationHelper!.rocketContainer.Children.Count(static rocket => rocket.ActiveSelf);
    }
}
