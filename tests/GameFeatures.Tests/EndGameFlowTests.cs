using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Zorvane.Game.Tests;

public sealed class EndGameFlowTests : GameTest
{
    static ZorvaneNavigation Navigation => ZorvaneNavigation.Instance!;
    static UIScreenWithoutIntent CurrentScreen => Navigation.Stack[^1];
    static GameControllerVexo Game => Player.Game;
    static int UsedPlayOns => Game.GetState()!.PlayOnCountOfActivations;
    static long Coins => SingleInstance<EconomyManager>.Instance!.GetItemAmount<CoinsData>();

    void Open(Action open)
    {
        Program.Start();
        open();
        Host.Run(1);
    }

    void OpenClassic() => Open(RunningGame.OpenClassic);

    /// <summary>Starts the game and opens a journey level, or resumes it after a restart.</summary>
    void OpenLevel() => Open(static () => RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey));

    /// <summary>Opens a classic game. All rows of its board look the same.</summary>
    void OpenClassic(string row)
    {
        var board = string.Join('\n', Enumerable.Repeat(row, 9));
        Open(() => PreparedGame.OpenClassic(score: 0, board, "1", "1", "1"));
    }

    static void PushLibrary() =>
        Navigation.Push<TutorialLibraryScreen, TutorialIntent>(
            ZorvaneTutorialManager.GetIntentForLibrary(""), animated: true);

    void End(bool win)
    {
        Game.DebugEndGame(win);
        Host.Run(8);
    }

    void BeginLevel()
    {
        OpenLevel();
        Host.Run(2);
        Assert.True(Player.Move());
    }

    void LoseLevel()
    {
        BeginLevel();
        End(win: false);
    }

    /// <summary>Loses a level and pays to continue it, but stays on the result screen.</summary>
    void LoseLevelAndBuyPlayOn()
    {
        LoseLevel();
        Game.AddPlayOnUseToGameState("Game_End", "Game_End", placeableBankCount: 1);
    }

    void ClickPlayOn()
    {
        Player.Click("PlayOn");
        Host.Run(6);
    }

    [Theory]
    [InlineData("purchase_type", "\"coins\"")]   // has no price
    [InlineData("rocket_layout", "null")]
    [InlineData("rocket_layout", """{ "type": "spiral" }""")]   // unknown
    [InlineData("level", "null")]
    public void No_play_on_is_offered_if_its_config_is_invalid(string setting, string invalidValue)
    {
        var config = JObject.Parse("""
            { "available": true, "level": { "purchase_attempts": 3 }, "rocket_layout": { "type": "diamond" },
              "purchase_type": "rewarded_ad" }
            """);
        config[setting] = JToken.Parse(invalidValue);
        SDK.RemoteConfig.SetLocalOverrides($$"""{ "play_on": {{config}} }""");

        LoseLevel();

        Assert.IsType<EndGameScreen>(CurrentScreen);
        Assert.Null(Scene.Find<PlayOnButton>());
        AssertNothingFailed();
    }

    const int NoLimit = 9999;

    /// <summary>Play-ons that are offered from the third attempt at a level, in return for an ad.</summary>
    static PlayOnConfig TermsFromThirdAttempt(int purchaseLimit) => new()
    {
        Available = true,
        Level = new() { PurchaseAttempts = purchaseLimit, SurfaceFromAttempt = 3 },
        RawPurchaseType = "rewarded_ad",
        Type = "figure_bank",
    };

    [Theory]
    [InlineData(2, 0, 2, false)]
    [InlineData(3, 0, 2, true)]
    [InlineData(3, 1, 2, true)]
    [InlineData(3, 2, 2, false)]
    [InlineData(3, 2, NoLimit, true)]
    [InlineData(3, 10_000, NoLimit, true)]
    public void A_play_on_is_offered_from_the_third_attempt_up_to_the_purchase_limit(
        int attempts, int purchased, int purchaseLimit, bool isOffered)
    {
        PlayOnPowerUp playOn = new(available: true, TermsFromThirdAttempt(purchaseLimit));
        Assert.Equal(isOffered, playOn.IsAvailable(purchased, attempts));
    }

    [Fact]
    public void No_play_on_is_offered_in_games_that_do_not_support_it()
    {
        PlayOnPowerUp playOn = new(available: false, TermsFromThirdAttempt(NoLimit));
        Assert.False(playOn.IsAvailable(activationsCount: 0, levelNumberOfAttempts: 3));
    }

    [Fact]
    public void Unknown_types_of_play_on_are_not_offered()
    {
        var terms = TermsFromThirdAttempt(NoLimit);
        terms.Type = "submarine";

        PlayOnPowerUp playOn = new(available: true, terms);
        Assert.False(playOn.IsAvailable(activationsCount: 0, levelNumberOfAttempts: 3));

        var failure = Assert.Single(Program.Failures);
        Assert.EndsWith("PlayOn type submarine is not implemented", failure, StringComparison.Ordinal);
    }

    /// <summary>
    /// Offers three play-ons per game to a player who has 100 coins. The first costs 10 coins, the others 30. They
    /// clear no tiles, but guarantee that the figures of the next two banks fit.
    /// </summary>
    static void OfferPlayOnsWithoutRocket(int cooldown = 0) => SDK.RemoteConfig.SetLocalOverrides($$"""
        { "initial_coins": 100, "coin_reward_for_journey_lose": 5, "play_on": {
            "available": true, "type": "figure_bank", "figure_bank_config": { "banks_amount": 2 },
            "level": { "purchase_attempts": 3 }, "purchase_type": "coins", "rocket_coins_cost": [10, 30],
            "purchase_cooldown": {{cooldown}} } }
        """);

    /// <summary>Kills the program and resumes the level. The offer remains the same.</summary>
    void ResumeAfterRestart()
    {
        Restart();
        OfferPlayOnsWithoutRocket();
        OpenLevel();
    }

    [Fact]
    public void Each_play_on_without_a_rocket_keeps_the_board_and_deals_two_banks_that_fit()
    {
        OfferPlayOnsWithoutRocket();
        BeginLevel();
        for (var playOn = 1; playOn <= 3; playOn++)
        {
            var tiles = CountTiles();
            End(win: false);
            ClickPlayOn();
            Assert.Equal(tiles, CountTiles());
            Assert.True(IsBankGuaranteedToFit());

            ResumeAfterRestart();   // the second bank is still guaranteed
            Game.DebugRefreshFigures();
            Assert.True(IsBankGuaranteedToFit());

            Game.DebugRefreshFigures();
            Assert.False(IsBankGuaranteedToFit());
        }

        static int CountTiles() => Game.FieldController.Sockets.Count(static cell => cell.IsOccupied);

        static bool IsBankGuaranteedToFit() =>
            Array.TrueForAll(Game.FigureBank.FigureItems(), static figure => figure.ForcePlaceable);
    }

    [Fact]
    public void The_price_of_play_ons_rises_until_the_limit_is_reached_even_if_the_program_restarts()
    {
        OfferPlayOnsWithoutRocket();
        LoseLevel();
        ClickPlayOn();
        Assert.Equal(90, Coins);

        ResumeAfterRestart();
        End(win: false);
        ClickPlayOn();
        Assert.Equal(60, Coins);

        End(win: false);
        ClickPlayOn();
        Assert.Equal(30, Coins);

        End(win: false);
        Assert.Null(Scene.Find<PlayOnButton>());
    }

    [Fact]
    public void A_game_does_not_count_as_lost_however_often_it_is_continued()
    {
        OfferPlayOnsWithoutRocket();
        LoseLevel();
        ClickPlayOn();
        ResumeAfterRestart();
        End(win: false);
        ClickPlayOn();
        Assert.Equal(0, Game.GameLogicProvider.GetLevelNumberOfAttempts());
        Assert.Empty(Game.GameRewardsController.PreparePendingGameModeReward(GameLogic.GameMode.Journey));
    }

    [Fact]
    public void Another_play_on_is_available_only_after_the_cooldown()
    {
        OfferPlayOnsWithoutRocket(cooldown: 60);
        LoseLevel();
        Assert.False(IsCoolingDown());
        ClickPlayOn();
        Assert.Equal(1, UsedPlayOns);

        End(win: false);
        Assert.True(IsCoolingDown());
        ClickPlayOn();
        Assert.Equal(1, UsedPlayOns);

        Host.Clock.Advance(50);   // the rest of the cooldown
        Host.Run(1);
        Assert.False(IsCoolingDown());
        ClickPlayOn();
        Assert.Equal(2, UsedPlayOns);

        static bool IsCoolingDown() => Scene.Find<CooldownTimerView>()!.timerView.Object.ActiveInHierarchy;
    }

    [Fact]
    public void A_play_on_is_charged_once_and_survives_a_crash_right_after_the_payment()
    {
        const int price = 100;
        LoseLevel();
        var coins = Coins;

        var button = Scene.Find<PlayOnButton>()!;
        button.OnClickButton();
        button.OnClickButton();   // a double click
        Host.Run(0.1);
        Restart();
        OpenLevel();
        Assert.Equal(coins - price, Coins);

        Host.Run(12);   // until the play-on is over
        Assert.True(Game.GetState()!.IsActiveState());
        Assert.Equal(1, UsedPlayOns);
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
        BeginLevel();
        var place = Game.screen.Board.WorldArea();

        End(win: false);
        ClickPlayOn();

        Assert.Equal(place, Game.screen.Board.WorldArea());
        Assert.All(Game.screen.aroundBoard, static group => Assert.Equal(1, group.Alpha));
    }

    [Fact]
    public void Setting_the_clock_back_does_not_extend_the_play_on_cooldown()
    {
        LoseLevelAndBuyPlayOn();
        GameLevelStatsManager.Instance.UpdatePlayOnUsageData();

        Restart(at: Host.Clock.GetUtcNow().AddHours(-1));
        OpenLevel();
        Host.Run(12);   // until the first play-on is over
        End(win: false);
        Player.Click("PlayOn");

        Assert.Equal(2, UsedPlayOns);
    }

    [Theory, InlineData(540, 960), InlineData(1280, 800)]
    public void The_number_of_other_players_fits_in_the_window_alongside_a_play_on_offer(int width, int height)
    {
        Host.Resize(width, height);
        LoseLevel();
        Assert.NotNull(Scene.Find<PlayOnButton>());

        var others = Scene.Find<SocialValidationSticker>()!.Rectangle.WorldArea();
        var page = CurrentScreen.Rectangle.WorldArea();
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
        var cellSize = board.Width / 9f;
        Assert.All(Enumerable.Range(0, 8), column =>
        {
            var tile = board.GetPixel((int)((column + 0.5f) * cellSize), board.Height / 2);
            Assert.True(tile.Green > tile.Red + 50, $"{tile} is grey");
        });
    }

    [Fact]
    public void The_board_snapshot_shows_the_tiles_at_normal_size()
    {
        OpenClassic();
        Assert.True(Player.Move());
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
        var ends = 0;
        ((EndGameAnimationScreen)CurrentScreen).SetOnFinish(() => ends++);

        if (isPage) PushLibrary();
        else Navigation.Push<SettingsScreen>(animated: true);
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

        Restart();
        Program.Start();

        var lobby = Assert.IsType<HomeScreen>(CurrentScreen);
        Assert.False(lobby.classic.newGame.ActiveSelf);
    }

    /// <summary>
    /// Continues a lost level. The player pays on the result screen, and the program may be killed before the board is
    /// visible again.
    /// </summary>
    void ContinueLostLevel(bool killed)
    {
        LoseLevelAndBuyPlayOn();
        Game.CheckStep();
        if (killed)
        {
            Restart();
            OpenLevel();
        }
        else
        {
            _ = Navigation.Pop(animated: false);
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_purchased_play_on_clears_the_centre_before_the_game_goes_on(bool killed)
    {
        ContinueLostLevel(killed);
        Host.Run(0.5);
        Assert.False(Navigation.InputEnabled);

        Host.Run(8);
        Assert.Null(Game.FieldController.GetSocket(new(4, 2))!.Tile);
        Assert.NotNull(Game.FieldController.GetSocket(new(2, 7))!.Tile);   // near a corner
        Assert.Equal(1, CanvasGroup.At(Game.FieldController.Object).Alpha);

        Assert.True(Navigation.InputEnabled);
        var state = Game.GetState()!;
        Assert.True(state.AvailableToPlay);
        Assert.Null(state.PendingPlayOnData);
        Assert.Equal(1, state.PlayOnCountOfActivations);
        Assert.Equal(1, state.Moves);
        AssertNothingFailed();
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Playing_time_is_counted_again_after_a_play_on(bool killed)
    {
        ContinueLostLevel(killed);
        Host.Run(8.5);

        var played = Game.GetState()!.GameLength;
        Host.Run(3);
        Assert.True(Player.Move());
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
        Assert.Equal(1, RocketsInFlight());

        Host.Run(9);
        Assert.Equal(0, RocketsInFlight());
        Assert.True(Navigation.InputEnabled);
        Assert.Equal(bank + 1, Game.GetState()!.BankNumber);
        Assert.All(Game.figureControllers, static slot => Assert.True(slot.FigureItem!.ForcePlaceable));

        static int RocketsInFlight() =>
            Game.rocketAnimationHelper!.rocketContainer.Children.Count(static rocket => rocket.ActiveSelf);
    }
}
