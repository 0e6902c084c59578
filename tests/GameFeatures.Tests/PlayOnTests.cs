/*
 * Checks offers, payment and effects of play-ons, including crashes, clock changes and screens
 * that get in between. Small helpers build on each other: OpenLevel starts or resumes, BeginLevel
 * adds a move, LoseLevel ends the game, and LoseLevelAndBuyPlayOn also records a payment without
 * playing it out. Configs have to be overridden before the program starts. Much of the state under
 * test, such as used play-ons, pending play-on and coins, lives in the saves, so tests call
 * Restart and open the level again to see whether it lasts.
 */
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

/// <summary>Play-ons, with which players continue a lost game.</summary>
public sealed class PlayOnTests : GameTest
{
    static ZorvaneNavigation Navigation => ZorvaneNavigation.Instance!;
    static GameControllerVexo Game => Player.Game;
    static int UsedPlayOns => Game.GetState()!.PlayOnCountOfActivations;
    static long Coins => SingleInstance<EconomyManager>.Instance!.GetItemAmount<CoinsData>();

    /// <summary>Starts the program and opens a journey level, or resumes it after a restart.</summary>
    void OpenLevel()
    {
        // Only one second passes, so that callers can still observe what happens right after the
        // opening, such as a play-on that is due.
        Program.Start();
        RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(1);
    }

    void BeginLevel()
    {
        OpenLevel();
        Host.Run(2);
        // This one move is what later tests find as the move count of 1.
        Assert.True(Player.Move());
    }

    void Lose()
    {
        // Ends the game directly instead of filling the board. The eight seconds last until the
        // result screen offers its buttons.
        Game.DebugEndGame(win: false);
        Host.Run(8);
    }

    void LoseLevel()
    {
        BeginLevel();
        Lose();
    }

    /// <summary>Loses a level and pays to continue it, but stays on the result screen.</summary>
    void LoseLevelAndBuyPlayOn()
    {
        LoseLevel();
        // Enters the paid play-on in the game state without a click on the button, so it remains
        // pending until the board is shown again.
        Game.AddPlayOnUseToGameState("Game_End", "Game_End", placeableBankCount: 1);
    }

    void ClickPlayOn()
    {
        Player.Click("PlayOn");
        Host.Run(6);
    }

    /// <summary>
    /// Each row spoils one setting of an otherwise valid config. The values are JSON texts, which
    /// is why coins carries its own quotation marks.
    /// </summary>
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

        Assert.IsType<EndGameScreen>(RunningGame.CurrentScreen);
        Assert.Null(Scene.Find<PlayOnButton>());
        // An invalid config only withdraws the offer; it must not be reported as a failure.
        AssertNothingFailed();
    }

    /// <summary>
    /// A special value rather than a large limit: even after 10,000 purchases a play-on is still
    /// offered.
    /// </summary>
    const int NoLimit = 9999;

    /// <summary>Play-ons that are offered from the third attempt at a level, in return for an ad.</summary>
    static PlayOnConfig TermsFromThirdAttempt(int purchaseLimit) => new()
    {
        Available = true,
        Level = new() { PurchaseAttempts = purchaseLimit, SurfaceFromAttempt = 3 },
        RawPurchaseType = "rewarded_ad",
        Type = "figure_bank",
    };

    /// <summary>
    /// Both bounds are tested. Attempt 2 is too early and attempt 3 is enough; with a limit of 2,
    /// one earlier purchase leaves one more, but two leave none.
    /// </summary>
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
        // The terms alone would allow this offer, as it is the third attempt and there is no
        // limit, so only the first argument can prevent it.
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
    /// A tall and a wide window, since the offer leaves different amounts of space in them.
    /// </summary>
    [Theory, InlineData(540, 960), InlineData(1280, 800)]
    public void The_number_of_other_players_fits_in_the_window_alongside_a_play_on_offer(int width, int height)
    {
        Host.Resize(width, height);
        LoseLevel();
        Assert.NotNull(Scene.Find<PlayOnButton>());

        var others = Scene.Find<SocialValidationSticker>()!.Rectangle.WorldArea();
        var page = RunningGame.CurrentScreen.Rectangle.WorldArea();
        // Y grows upwards, so the lower edge of the sticker must not have a smaller Y than that of
        // the page.
        Assert.True(others.Y >= page.Y, $"{others} extends below {page}");
    }

    [Fact]
    public void A_play_on_is_charged_once_and_survives_a_crash_right_after_the_payment()
    {
        const int price = 100;
        LoseLevel();
        var coins = Coins;

        var button = Scene.Find<PlayOnButton>()!;
        // Both clicks come before any time passes, so the second one meets a purchase that has
        // only just been made.
        button.OnClickButton();
        button.OnClickButton();   // a double click
        Host.Run(0.1);
        // After 0.1 seconds the payment is saved, but the play-on has not been played. The resumed
        // level has to make up for it without charging again.
        Restart();
        OpenLevel();
        Assert.Equal(coins - price, Coins);

        Host.Run(12);   // until the play-on is over
        Assert.True(Game.GetState()!.IsActiveState());
        Assert.Equal(1, UsedPlayOns);
        Assert.Null(Game.GetState()!.PendingPlayOnData);
        Assert.True(Player.Move());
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
        // The offer is set between the end of the old run and the start of the new one, and
        // without a cooldown.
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
            Lose();
            ClickPlayOn();
            // Without a rocket no tile may disappear, so the number of occupied cells is the same
            // as before the loss.
            Assert.Equal(tiles, CountTiles());
            Assert.True(IsBankGuaranteedToFit());

            ResumeAfterRestart();   // the second bank is still guaranteed
            // The offer covers two banks. The first refresh deals the second of them, which must
            // still fit after the restart, and the next refresh deals an ordinary one.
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
        // The coins go 100 - 10 = 90, 90 - 30 = 60 and 60 - 30 = 30. The list has only two prices,
        // so the last one also applies to the third play-on. The 30 coins left would pay for a
        // fourth, but the limit of three withdraws the offer.
        OfferPlayOnsWithoutRocket();
        LoseLevel();
        ClickPlayOn();
        Assert.Equal(90, Coins);

        ResumeAfterRestart();
        Lose();
        ClickPlayOn();
        Assert.Equal(60, Coins);

        Lose();
        ClickPlayOn();
        Assert.Equal(30, Coins);

        Lose();
        Assert.Null(Scene.Find<PlayOnButton>());
    }

    [Fact]
    public void Another_play_on_is_available_only_after_the_cooldown()
    {
        OfferPlayOnsWithoutRocket(cooldown: 60);
        LoseLevel();
        Assert.False(IsCoolingDown());
        ClickPlayOn();
        Assert.Equal(1, UsedPlayOns);

        // About 14 seconds have passed since the purchase, 6 after the click and 8 after the loss,
        // so most of the 60 remain and the next click has no effect.
        Lose();
        Assert.True(IsCoolingDown());
        ClickPlayOn();
        Assert.Equal(1, UsedPlayOns);

        // With the 6 seconds after the fruitless click, about 20 have passed. Another 50 bring the
        // total beyond 60.
        Host.Clock.Advance(50);   // the rest of the cooldown
        Host.Run(1);
        Assert.False(IsCoolingDown());
        ClickPlayOn();
        Assert.Equal(2, UsedPlayOns);

        static bool IsCoolingDown() => Scene.Find<CooldownTimerView>()!.timerView.Object.ActiveInHierarchy;
    }

    [Fact]
    public void Setting_the_clock_back_does_not_extend_the_play_on_cooldown()
    {
        LoseLevelAndBuyPlayOn();
        // Stores the time of this use before the clock is set back, so that after the restart the
        // last use seems to lie an hour ahead.
        GameLevelStatsManager.Instance.UpdatePlayOnUsageData();

        Restart(at: Host.Clock.GetUtcNow().AddHours(-1));
        OpenLevel();
        Host.Run(12);   // until the first play-on is over
        Lose();
        // The count rises with the click itself, so there is no need to wait for the play-on to be
        // played.
        Player.Click("PlayOn");

        Assert.Equal(2, UsedPlayOns);
    }

    [Fact]
    public void A_game_does_not_count_as_lost_however_often_it_is_continued()
    {
        OfferPlayOnsWithoutRocket();
        LoseLevel();
        ClickPlayOn();
        ResumeAfterRestart();
        Lose();
        ClickPlayOn();
        // Neither loss was final, so no attempt is counted and the five coins for a lost journey
        // level are not due.
        Assert.Equal(0, Game.GameLogicProvider.GetLevelNumberOfAttempts());
        Assert.Empty(Game.GameRewardsController.PreparePendingGameModeReward(GameLogic.GameMode.Journey));
    }

    /// <summary>
    /// Continues a lost level. The player pays on the result screen, and the program may be killed before the board is
    /// visible again.
    /// </summary>
    void ContinueLostLevel(bool killed)
    {
        LoseLevelAndBuyPlayOn();
        // Lets the game examine its state once more while the payment is pending. Afterwards both
        // ways lead to the same play-on, by resuming the save or by returning from the result
        // screen.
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
        // The player must not place figures while the play-on is being played.
        Assert.False(Navigation.InputEnabled);

        Host.Run(8);
        // Seen from the middle at (4, 4), this cell is two steps away and must be empty, while the
        // one near the corner is five steps away and must keep its tile.
        Assert.Null(Game.FieldController.GetSocket(new(4, 2))!.Tile);
        Assert.NotNull(Game.FieldController.GetSocket(new(2, 7))!.Tile);   // near a corner
        Assert.Equal(1, CanvasGroup.At(Game.FieldController.Object).Alpha);

        Assert.True(Navigation.InputEnabled);
        var state = Game.GetState()!;
        Assert.True(state.AvailableToPlay);
        Assert.Null(state.PendingPlayOnData);
        Assert.Equal(1, state.PlayOnCountOfActivations);
        // The move from BeginLevel is still the only one; the play-on itself is not counted as a
        // move.
        Assert.Equal(1, state.Moves);
        AssertNothingFailed();
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Playing_time_is_counted_again_after_a_play_on(bool killed)
    {
        ContinueLostLevel(killed);
        Host.Run(8.5);

        // By now the play-on is over. The time must then grow by at least the three seconds that
        // follow, which fails if counting never resumed. The upper bound leaves room for the move.
        var played = Game.GetState()!.GameLength;
        Host.Run(3);
        Assert.True(Player.Move());
        Assert.InRange(Game.GetState()!.GameLength, played + 3, played + 15);
        AssertNothingFailed();
    }

    [Fact]
    public void After_a_play_on_the_board_is_back_in_place_and_everything_around_it_is_visible()
    {
        BeginLevel();
        // Measured before the loss, because the play-on moves the board and fades its surroundings
        // for a while.
        var place = Game.screen.Board.WorldArea();

        Lose();
        ClickPlayOn();

        Assert.Equal(place, Game.screen.Board.WorldArea());
        Assert.All(Game.screen.aroundBoard, static group => Assert.Equal(1, group.Alpha));
    }

    [Fact]
    public void A_play_on_does_not_close_screens_opened_after_the_payment()
    {
        LoseLevel();
        // No time passes before the settings open, so the purchase is still in progress at that
        // moment. Only the result screen may be removed, although it is no longer the topmost one.
        Scene.Find<PlayOnButton>()!.OnClickButton();
        Navigation.Push<SettingsScreen>(animated: true);
        Host.Run(4);
        Assert.Equal(
            [typeof(HomeScreen), typeof(GameScreen), typeof(SettingsScreen)],
            Navigation.Stack.Select(static screen => screen.GetType()));

        PressEscape();
        // With the settings closed, the play-on gets the time it needs, and the game must then
        // accept moves again.
        Host.Run(8);
        Assert.True(Player.Move());
    }

    /// <summary>The other screen opens before the game has started or while the rocket is flying.</summary>
    [Theory, InlineData(0), InlineData(4)]
    public void A_purchased_play_on_covered_by_another_screen_is_played_once_in_full_afterwards(double seconds)
    {
        LoseLevelAndBuyPlayOn();
        // Kept for the end, where the number must have risen by exactly one. A play-on that was
        // played twice would deal a further bank.
        var bank = Game.GetState()!.BankNumber;
        Restart();
        // Repeats OpenLevel without its second of waiting, because in one case the page has to
        // cover the game at once.
        Program.Start();
        RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(seconds);

        Navigation.Push<TutorialLibraryScreen, TutorialIntent>(
            ZorvaneTutorialManager.GetIntentForLibrary(""), animated: true);
        Host.Run(2);
        Assert.False(Game.Object.ActiveInHierarchy);

        _ = Navigation.Pop(animated: false);
        Host.Run(3);
        // Three seconds after the return one rocket is flying, even if an earlier flight was
        // interrupted, so the play-on starts again from the beginning.
        Assert.Equal(1, RocketsInFlight());

        Host.Run(9);
        Assert.Equal(0, RocketsInFlight());
        Assert.True(Navigation.InputEnabled);
        Assert.Equal(bank + 1, Game.GetState()!.BankNumber);
        Assert.All(Game.figureControllers, static slot => Assert.True(slot.FigureItem!.ForcePlaceable));

        // Rockets stay in the container when they are not in use, so only active ones count as
        // flying.
        static int RocketsInFlight() =>
            Game.rocketAnimationHelper!.rocketContainer.Children.Count(static rocket => rocket.ActiveSelf);
    }
}
