/*
 * Ends games of several modes on demand and checks what the result screen shows and where its
 * buttons lead. Journey tests first prepare a journey with a number of levels won and seen, then
 * open the next level through ProgressionEventManager. End forces the result and waits for the
 * result screen, after which a test clicks a button and inspects the screens that are open. Level
 * and the shown texts are read live, so tests store what they need before they move on to another
 * game.
 */
namespace Zorvane.Game.Tests;

/// <summary>Where the player can go from the result screen or from a minigame.</summary>
public sealed class ResultNavigationTests : GameTest
{
    void End(bool win)
    {
        // Gives the game that the caller has just opened time to load, so callers need no wait of
        // their own.
        Host.Run(5);
        Player.Game.DebugEndGame(win);
        // The result screen does not appear at once, so this checks every second for up to 20
        // seconds. If the time runs out, the type check below fails the test.
        for (var waited = 0; waited < 20 && RunningGame.CurrentScreen is not EndGameScreen; waited++) Host.Run(1);
        Assert.IsType<EndGameScreen>(RunningGame.CurrentScreen);
        Host.Run(1);
    }

    /// <summary>
    /// Leaves the choice of the next game to the manager: it opens the next journey level, or the
    /// map if no level is left.
    /// </summary>
    static void OpenNextGame(string screenName) =>
        SingleInstance<ProgressionEventManager>.Instance!.OpenNextGame(
            screenName, cancelIfBlockingOfflineMatch: false, placement: "");

    /// <summary>Opens a journey level without a reward, which the map would have to show after a win.</summary>
    void OpenJourneyLevel()
    {
        Program.Start();
        Finish(PreparedJourney.Open(won: 1, seen: 1));
        Host.Run(3);
        OpenNextGame("Map");
    }

    /// <summary>
    /// Reads the level of the current game at each access, so it changes as soon as another level
    /// opens.
    /// </summary>
    static LevelInfo Level => Player.Game.GameInfo.LevelInfo!;
    static bool CanShare => Scene.Find<EndGameScreen>()!.shareButtonUI!.Object.ActiveSelf;

    [Fact]
    public void The_result_of_a_won_journey_level_celebrates_it_and_leads_to_the_next_one()
    {
        OpenJourneyLevel();
        // One level was won during preparation, so the win below brings the journey to two and
        // beats the record of 1 set here. The badge appears for that reason.
        var saves = SingleInstance<ProgressionEventManager>.Instance!.ProgressionSaveManager.EventsSaves;
        saves.Single(static save => save.IsCompleted()).LevelCompleted = 1;   // the record, which the next win beats
        End(win: true);
        var won = Level.Number;
        // ShownTexts returns an array, so the whole text of a label has to match, and "Level 1"
        // would not be found in "Level 12".
        Assert.Contains($"Level {won}", ShownTexts());
        Assert.NotNull(RunningGame.CurrentScreen.GetInChildren<BestLevelBadge>());
        Assert.True(CanShare);
        Assert.DoesNotContain("No room for", ShownTexts());

        Player.Click("Next level");
        Host.Run(3);
        Assert.Equal(won + 1, Level.Number);
        AssertNothingFailed();
    }

    [Fact]
    public void The_result_of_a_lost_journey_level_gives_the_reason_and_lets_the_player_try_again()
    {
        OpenJourneyLevel();
        End(win: false);
        // Keeps the lost level, because Level refers to the new attempt after the click. The
        // number must then be the same, while the new game has no result yet.
        var lost = Level;
        Assert.Contains("No room for", ShownTexts());
        Assert.False(CanShare);
        Assert.Contains(Events, e => $"{e}" == $"Screen_Shown event_id {lost.Id} Journey Game_End");

        Player.Click("Try again");
        Host.Run(3);
        Assert.Null(Player.Game.FinalResult);
        Assert.Equal(lost.Number, Level.Number);
        AssertNothingFailed();
    }

    [Fact]
    public void A_won_journey_level_leads_to_the_map_if_another_journey_has_begun()
    {
        OpenJourneyLevel();
        End(win: true);

        // The journey changes while the result screen is already open, so the button must check
        // the active journey when it is clicked. Its next level no longer belongs to the current
        // one.
        BeginNextJourney();
        Player.Click("Next level");
        Host.Run(3);
        Assert.IsType<ProgressionEventNavigationScreen>(RunningGame.Screens[0]);
        Assert.Null(Scene.Find<GameScreen>());
        AssertNothingFailed();
    }

    void BeginNextJourney()
    {
        var journey = SingleInstance<ProgressionEventManager>.Instance!;
        var remaining = journey.ActiveProgressionEventData!.EventData.EndTime - Time.Local;
        // Moves the clock exactly to the end of the active journey, for example by 172,800 seconds
        // if two days remain. Only then is the manager asked to pick another one.
        Host.Clock.Advance(remaining.TotalSeconds);
        journey.TrySetNewActiveEvent();
    }

    static string[] ShownTexts() => ShownTexts(RunningGame.CurrentScreen);

    /// <summary>
    /// Skips labels that exist but are hidden, either themselves or through a parent, so a test
    /// sees only what the player could read.
    /// </summary>
    static string[] ShownTexts(Component part) =>
    [
        .. from label in part.GetAllInChildren<TextLabel>()
           where label.Object.ActiveInHierarchy
           select label.Text,
    ];

    [Fact]
    public void A_won_journey_level_with_a_reward_leads_to_the_map()
    {
        Program.Start();
        // With three levels won, the next one carries a reward. The map has to hand it over, which
        // is why the chest popup is on top in the end.
        Finish(PreparedJourney.Prepare(won: 3, seen: 3));
        OpenNextGame("Lobby");
        End(win: true);

        Player.Click("Go to map");
        Host.Run(5);
        Assert.IsType<ChestRewardPopup>(RunningGame.CurrentScreen);
    }

    [Fact]
    public void The_last_level_of_a_journey_leads_to_the_map()
    {
        Program.Start();
        // The first preparation makes a journey active, so that its number of levels can be read.
        // The second one leaves a single level to play: of 10 levels, 9 would be won.
        Finish(PreparedJourney.Prepare(won: 0, seen: 0));
        var journey = SingleInstance<ProgressionEventManager>.Instance!;
        var levels = journey.ActiveProgressionEventData!.EventData.Levels;
        Finish(PreparedJourney.Prepare(won: levels.Count - 1, seen: levels.Count - 1));
        levels[^1].Rewards = null;   // a reward would lead to the map anyway
        // Marks the popup for bonus levels as already shown, so it does not come up in this test.
        Scene.Container.Resolve<ISavedValue<BonusLevelsSavedData>>()
            .ChangeValue(static bonus => bonus.WasUnlockedPopupShown = true);

        OpenNextGame("Lobby");
        End(win: true);
        Assert.True(((EndGameScreen)RunningGame.CurrentScreen).ShouldOpenMapForPe());

        // No level is left, so asking for the next game must open the map instead.
        OpenNextGame("Lobby");
        Host.Run(3);
        Assert.IsType<ProgressionEventNavigationScreen>(RunningGame.Screens[0]);
    }

    [Fact]
    public void A_classic_game_leads_to_the_daily_challenge_after_enough_games()
    {
        Program.Start();
        // With a threshold of 1, the single classic game below is enough for the offer.
        SDK.RemoteConfig.NewValuesFetched(new() { ["dc_surface_after"] = 1, ["dc_surface_persists"] = true });
        RunningGame.OpenClassic();
        Host.Run(3);
        Assert.True(Player.Move());
        End(win: false);

        Player.Click("DailyChallenge");
        Host.Run(2);
        Assert.Equal(GameLogic.GameMode.DailyChallenge, Player.Game.CurrentGameMode);
        Assert.True(Scene.Find<PowerUpsContainerView>()!.containerRoot.ActiveSelf);
    }

    [Fact]
    public void A_record_is_logged_only_with_the_result_of_the_game_that_set_it()
    {
        Program.Start();
        RunningGame.OpenClassic();
        Host.Run(3);
        // The move scores points, which makes this first classic game a record.
        Assert.True(Player.Move());
        End(win: false);
        RunningGame.OpenLevel("Gems", GameLogic.GameMode.DailyChallenge);
        End(win: false);

        var results = Events.Where(static e => e is { Name: "Screen_Shown", Event.ScreenName: "Game_End" });
        // The second event must not carry the high_score type over from the classic game. The
        // comparison also fixes the order and rules out further result events.
        Assert.Equal(
            ["Screen_Shown type high_score Game_End", "Screen_Shown Daily_Challenge Game_End"],
            results.Select(static e => $"{e}"));
    }

    [Theory]
    [InlineData(100_000, true, "Among the best 1%")]
    [InlineData(100_000, false, "")]
    [InlineData(10, true, "")]
    public void The_result_praises_a_record_that_few_players_reach_unless_the_config_disables_it(
        int score, bool isEnabled, string praise)
    {
        Program.Start();
        Host.Run(3);   // downloads the table of percentiles
        // The config is changed after the download, on the manager that is already running, and
        // before the result screen reads it.
        ZorvaneApplication.Instance!.PercentilesManager.Config.ShowInEndGamePopup = isEnabled;
        PreparedGame.OpenClassic(score, PreparedGame.EmptyBoard, "1", "1", "1");
        Host.Run(3);
        Assert.True(Player.Move());
        End(win: false);

        var shown = ShownTexts(Scene.Find<PercentilesUIEndgamePopupView>()!);
        // Without visible labels the join yields an empty string, which is what the two cases
        // without praise expect.
        Assert.Equal(praise, string.Join(' ', shown));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_daily_challenge_offer_follows_the_configured_threshold_and_persistence(bool persists)
    {
        Program.Start();
        SDK.RemoteConfig.NewValuesFetched(new() { ["dc_surface_after"] = 2, ["dc_surface_persists"] = persists });

        List<bool> offered = [];
        for (var game = 1; game <= 3; game++)
        {
            // Counts a finished classic game without playing it. With a threshold of 2, the first
            // game brings no offer and the second does; the third does only if the offer persists.
            GameLevelStatsManager.Instance.SetGameFinished(ClassicGameUtil.LevelId);
            offered.Add(ZorvaneDailyChallengeManager.ShowDCButtonOnEndGame());
        }

        Assert.Equal([false, true, persists], offered);
    }

    /// <summary>Uses German, whose texts are usually longer than the English ones.</summary>
    [Theory, InlineData(960), InlineData(720)]
    public void All_buttons_fit_in_the_window(int height)
    {
        Program.Start();
        Localization.CurrentCode = "de";
        Host.Resize(540, height);
        // A threshold of 0 brings up the daily challenge button without any finished game, so the
        // layout is tested with this button present.
        SDK.RemoteConfig.NewValuesFetched(new() { ["dc_surface_after"] = 0, ["dc_surface_persists"] = true });
        var screen = Finish(DebugGame.End(GameLogic.ScoreMode.Basic, win: false));
        Host.Run(1);

        var window = screen.Rectangle.WorldArea();
        Button[] offered = [.. screen.GetAllInChildren<Button>()];
        Assert.Contains(offered, static button => button.Name == "DailyChallenge");
        // The upper bound subtracts the button's own size, so its far edge is checked too: in an
        // area 540 wide that starts at 0, a button 200 wide may start at 340 at most.
        Assert.All(offered, button =>
        {
            var area = button.Rectangle.WorldArea();
            Assert.InRange(area.X, window.X, window.X + window.Width - area.Width);
            Assert.InRange(area.Y, window.Y, window.Y + window.Height - area.Height);
        });
    }

    [Fact]
    public void A_minigame_opened_from_the_home_screen_returns_to_it()
    {
        Program.Start();
        Host.Run(3);

        PlayMinigame();
        // Single requires that home is the only open screen, so neither the minigame nor its
        // result may remain beneath it.
        Assert.IsType<HomeScreen>(Assert.Single(RunningGame.Screens));
    }

    [Fact]
    public void A_minigame_opened_from_the_map_returns_to_it()
    {
        OpenJourneyLevel();
        End(win: true);
        Player.Click("Map");
        Host.Run(6);
        // Confirms the starting point, so that the same check after the minigame proves a return
        // to the map.
        Assert.IsType<ProgressionEventNavigationScreen>(Assert.Single(RunningGame.Screens));

        PlayMinigame();
        Assert.IsType<ProgressionEventNavigationScreen>(Assert.Single(RunningGame.Screens));
    }

    void PlayMinigame()
    {
        Scene.Container.Resolve<IMinigamesManager>().OpenNext();
        End(win: true);
        Player.Click("Continue");
    }

    /// <summary>Testers can open a minigame during the tutorial.</summary>
    [Fact]
    public void Leaving_a_minigame_opened_during_the_tutorial_leads_to_the_lobby()
    {
        // Must be set before the start, which reads it to decide whether the tutorial runs.
        ZorvaneTutorialManager.OnboardingTutorialCompleted = false;
        Program.Start();
        Scene.Container.Resolve<IMinigamesManager>().OpenNext();
        Host.Run(2);
        PressEscape(wait: 2);
        // Accepts any screen that implements ILobbyScreen, as the lobby may take more than one
        // form.
        Assert.IsType<ILobbyScreen>(RunningGame.CurrentScreen, exactMatch: false);
    }
}
