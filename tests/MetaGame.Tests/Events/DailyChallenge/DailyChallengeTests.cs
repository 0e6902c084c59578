using PopupCollectionIntent = Zorvane.Scripts.Screens.PopupCollectionsScreen.PopupCollectionIntent;

namespace Zorvane.Game.Tests;

/// <summary>The daily challenge from the player's point of view. By default, it is 1 June 2026.</summary>
public sealed class DailyChallengeTests : GameTest
{
    static ZorvaneDailyChallengeManager Challenges => ZorvaneDailyChallengeManager.Instance;
    static DailyScreen Tab => Assert.IsType<DailyScreen>(RunningGame.Screens[0]);

    static List<Gem> GemsOnBar => Scene.Find<DailyProgressView>()!.gemContainer.GetAllInChildren<Gem>();

    static MonthChallengeProgress Month =>
        ZorvaneDailyChallengeManager.GetMonthProgressByDate(CalendarModel.Today).GetDataValue()!;

    /// <summary>
    /// Starts the game without the missions tutorial, and waits for the levels that load in the background.
    /// </summary>
    void Start()
    {
        Program.Start(
            static _ => ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.MissionsFtueOnboardingTutorialKey));
        Host.Run(3);
    }

    void OpenTab()
    {
        Start();
        Player.Click("DailyTab");
    }

    /// <summary>Opens today's game without the tutorials for its tiles.</summary>
    void OpenGame()
    {
        var rules = Challenges.GetTodayChallenge().Info.GameLogicComponentsProvider;
        foreach (var key in rules.GetAvailableForTutorialMechanics()) ZorvaneTutorialManager.SeeTutorial(key);
        Player.Click("Play");
        Host.Run(5);
    }

    /// <summary>Wins the days from 2 June on, so that one more win earns the first gem of the month.</summary>
    static void WinAllButOneDayForTheFirstGem()
    {
        for (var day = 2; day <= Challenges.MonthGemsTargets[0]; day++)
        {
            Challenges.CompleteChallenge(new DateTime(2026, 6, day));
        }
    }

    [Fact]
    public void A_won_day_counts_towards_the_gem_of_the_month_and_is_saved()
    {
        OpenTab();
        DebugDailyChallenge.WinDays(CalendarModel.Today.AddMonths(-1), 3);
        WinAllButOneDayForTheFirstGem();
        OpenGame();

        for (var attempt = 0; attempt < 10 && Challenges.DailyChallangeAvailableToday(); attempt++)
        {
            if (attempt > 0) Player.Click("Try again");
            Host.Run(4);
            while (Player.Game.FinalResult is null && Player.MoveWell()) { }
            Host.Run(10);   // the missions that progressed are shown first
        }

        for (var page = 0; page < 3 && RunningGame.CurrentScreen is not DailyChallengeAwardPopup; page++)
        {
            Player.Click("Go to calendar");
            Host.Run(4);
        }

        Assert.IsType<DailyChallengeAwardPopup>(RunningGame.CurrentScreen);
        Player.Click("Collect");
        Assert.Equal((5, 1), (Month.DaysCompleted, Month.GemsRewarded));
        Assert.Contains(Program.Events, static e => e.Name == "DC_TinyGem_Collected");

        Program.Restart();
        Program.Start();
        Assert.False(Challenges.DailyChallangeAvailableToday());
        Assert.Equal((5, 1), (Month.DaysCompleted, Month.GemsRewarded));
        Assert.Equal(8, Challenges.NumberOfChallengesCompleted());

        Player.Click("DailyTab");
        Assert.Single(GemsOnBar);
        Assert.Empty(Program.Failures);
    }

    [Fact]
    public void A_past_day_keeps_its_win_but_not_its_board()
    {
        OpenTab();
        OpenGame();
        Host.Run(4);
        Player.Move();

        Restart(Time.Utc.AddDays(1));
        OpenTab();
        Restart(Time.Utc.AddDays(-1));   // the clock was wrong, or the player flew west
        OpenTab();
        OpenGame();

        Challenges.CompleteChallenge(CalendarModel.Today);
        Time.WallOffset += TimeSpan.FromDays(2);
        ZorvaneUserDataManager.Instance.RefreshData();
        Assert.True(Player.Move());   // an open game can still be continued
        Assert.Equal((true, 2), (First().Completed, First().State!.Moves));

        Restart(Time.Utc);
        OpenTab();
        Assert.True(First() is { Completed: true, State: null });

        DiskQueue.Finish();
        var file = SimpleStorage.Instance.FilePathForKey("sync_daily_challenge_id260601_v0");
        Assert.Contains("\"state\":null", File.ReadAllText(file));

        static DailyChallengeProgress First() =>
            ZorvaneDailyChallengeManager.GetProgressByDate(new(2026, 6, 1)).GetDataValue()!;
    }

    /// <summary>The game looks for uncollected gems in past months.</summary>
    [Fact]
    public void Past_months_are_read_but_not_saved_again()
    {
        Start();
        Challenges.CompleteChallenge(CalendarModel.Today);
        Host.Run(12);   // by then the result is submitted

        var month = SimpleStorage.Instance.FilePathForKey("sync_month_id2606_v0");
        Restart(new(2026, 7, 1, 9, 0, 0, TimeSpan.Zero));
        var kept = File.ReadAllText(month);

        Start();
        Assert.Equal(1, Challenges.NumberOfChallengesCompleted());
        DiskQueue.Finish();
        Assert.Equal(kept, File.ReadAllText(month));
    }

    [Fact]
    public void The_gem_popup_waits_until_the_game_screen_is_gone()
    {
        OpenTab();
        WinAllButOneDayForTheFirstGem();
        Player.Click("HomeTab");   // shows the progress of these days

        RunningGame.OpenClassic();
        Host.Run(3);
        Challenges.CompleteChallenge(CalendarModel.Today);
        var navigation = ZorvaneNavigation.Instance!;
        navigation.PushLobby(fade: false, LobbyScreen.Home, animated: true, source: "", skipPopups: false);

        WaitFor(static () => RunningGame.CurrentScreen is DailyChallengeAwardPopup);
        Assert.Null(Scene.Find<GameScreen>());
        AssertNothingFailed();
    }

    [Fact]
    public void An_interrupted_game_can_be_resumed()
    {
        OpenTab();
        OpenTodaysGame();
        Host.Run(1);
        Player.CloseUntil<GameScreen>(wait: 2);
        Host.Run(3);
        Player.Move();
        Host.Run(1);
        var tiles = CountTiles();

        Program.Restart();
        Start();
        OpenTodaysGame();
        Host.Run(2);
        Assert.Equal(tiles, CountTiles());

        static void OpenTodaysGame() =>
            Challenges.OpenGame(CalendarModel.Today, "", false, skipBlockOfflineCheck: true, skipPopups: true);

        int CountTiles() => Player.Game.fieldController.Sockets.Count(static cell => cell.IsOccupied);
    }

    [Fact]
    public void The_next_challenge_becomes_available_at_midnight()
    {
        OpenTab();
        Challenges.CompleteChallenge(CalendarModel.Today);
        Tab.DailyChallengeWidget!.Refresh();
        Assert.DoesNotContain(Scene.FindAll<Button>(), IsVisiblePlayButton);
        Host.Frame();
        Assert.Equal("15h", Tab.DailyChallengeWidget.nextChallenge.textHour!.Text);

        Host.Clock.Advance(15 * 60 * 60);
        Host.Run(2);
        Assert.Equal(new(2026, 6, 2), Tab.calendarView.SelectedDate);
        Assert.False(Challenges.ConsumeNewWin(new(2026, 6, 1)));   // the calendar has shown it
        Assert.Contains(Scene.FindAll<Button>(), IsVisiblePlayButton);

        Challenges.CompleteChallenge(CalendarModel.Today);
        ZorvaneNavigation.Instance!.Push<DailyCalendarScreen, CalendarIntent>(new(), animated: false);
        Host.Run(1);
        Assert.DoesNotContain(Scene.FindAll<Button>(), IsVisiblePlayButton);

        Host.Clock.Advance(24 * 60 * 60);
        Host.Run(2);
        Assert.Contains(Scene.FindAll<Button>(), IsVisiblePlayButton);

        static bool IsVisiblePlayButton(Button button) => button is { Name: "Play", Object.ActiveInHierarchy: true };
    }

    [Fact]
    public void The_calendar_stays_on_the_selected_month_at_midnight()
    {
        OpenTab();
        DebugDailyChallenge.WinDays(new(2026, 4, 1), 1);
        Tab.calendarView.OnClickPrevButton();

        Host.Clock.Advance(15 * 60 * 60);
        Host.Run(2);
        Assert.Equal(new(2026, 5, 1), Tab.calendarView.SelectedDate);
    }

    [Theory]
    [InlineData(-12)]
    [InlineData(0)]
    [InlineData(14)]
    public void The_challenge_of_today_can_be_played_in_every_time_zone(int hours)
    {
        Host.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("Here", TimeSpan.FromHours(hours), "Here", "Here");
        Start();
        Scene.Container.Resolve<IGameModeSelector>().OpenGame("", [GameLogic.GameMode.DailyChallenge]);
        Host.Run(1);
        Assert.Equal(CalendarModel.Today.Day, Player.Game.GameInfo.LevelInfo?.Number);
    }

    [Fact]
    public void Days_without_a_level_get_one_generated_from_the_date_and_can_be_won()
    {
        Program.Start();
        var day = new DateTime(2031, 3, 5);
        var info = Challenges.GetChallenge(310305, day).Info;
        var rules = Assert.IsType<DailyChallengeGameLogicProvider>(info.GameLogicComponentsProvider);
        var goal = rules.WinConditions.Collect!.Single();
        Assert.Equal((3, 10), (goal.Key, goal.Value));
        Assert.Equal(310305, rules.GetRandomSeed());

        Challenges.OpenGame(day, "", false, skipBlockOfflineCheck: true, skipPopups: true);
        Host.Run(2);
        Player.Game.DebugEndGame(win: true);
        Assert.True(CalendarModel.IsCompleted(day));
        Assert.Equal(1, ZorvaneDailyChallengeManager.GetMonthProgressByDate(day).GetDataValue()!.DaysCompleted);
    }

    /// <param name="seconds">
    /// The seconds left in the month when the gem is collected. Negative if the next month has begun.
    /// </param>
    [Theory]
    [InlineData(-2)]
    [InlineData(0.5)]
    public void A_gem_can_be_collected_around_the_end_of_the_month(double seconds)
    {
        Program.Restart(new(2026, 12, 31, 23, 50, 0, TimeSpan.Zero));
        Program.Start();
        DebugDailyChallenge.WinDays(CalendarModel.Today, Challenges.MonthGemsTargets[0]);
        Player.Click("DailyTab");
        Host.Run(3);
        Assert.IsType<DailyChallengeAwardPopup>(RunningGame.CurrentScreen);

        var secondsLeft = (new DateTime(2027, 1, 1) - Time.Local).TotalSeconds;
        Host.Clock.Advance(secondsLeft - seconds);
        Player.Click("Collect");
        Host.Run(3);
        Assert.Equal(new(2027, 1, 1), Tab.progressView.ProgressbarDate);
        Assert.False(Challenges.HasPendingGem());
        Assert.Empty(Program.Failures);
    }

    [Fact]
    public void Closing_the_tab_ends_calls_that_are_waiting_for_its_progress_bar()
    {
        OpenTab();
        var progress = Tab.progressView;
        Challenges.CompleteChallenge(new DateTime(2026, 6, 2));
        _ = progress.Execute();
        var next = progress.Execute();
        Assert.False(next.IsCompleted);

        progress.Object.Destroy();
        Host.Run(2);
        Assert.True(next.IsCompletedSuccessfully);
    }

    [Fact]
    public void The_next_popup_waits_until_the_progress_bar_has_grown_for_a_collected_gem()
    {
        Program.Start(
            static _ => ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.MissionsFtueOnboardingTutorialKey));
        var targets = Challenges.MonthGemsTargets;
        Assert.Equal(targets.Order().Distinct(), targets);   // each gem takes more wins than the previous one
        for (var day = 1; day < targets[1]; day++) Challenges.CompleteChallenge(new DateTime(2026, 6, day));

        WaitFor(static () => RunningGame.CurrentScreen is DailyChallengeAwardPopup);
        Player.Click("Collect");
        WaitFor(static () => RunningGame.CurrentScreen is PopupProgressionEventsSurfacing);

        var progress = Scene.Find<DailyProgressView>()!;
        Assert.Equal(progress.GetPositionOfDay(targets[1] - 1, targets), progress.slider.Value, tolerance: 0.001f);
        Assert.Single(GemsOnBar);
    }

    [Fact]
    public void An_uncollected_gem_is_offered_again_at_the_next_visit()
    {
        Start();
        DebugDailyChallenge.WinDays(CalendarModel.Today, Challenges.MonthGemsTargets[0]);
        var navigation = ZorvaneNavigation.Instance!;
        for (var visit = 0; visit < 2; visit++)
        {
            navigation.PushLobby(fade: false, LobbyScreen.Daily, animated: true, source: "", skipPopups: true);
            Host.Run(4);
            Assert.IsType<DailyChallengeAwardPopup>(RunningGame.CurrentScreen);
            Assert.Empty(GemsOnBar);
        }

        Assert.Equal(0, Month.GemsRewarded);
        Assert.Empty(Program.Failures);
    }

    [Fact]
    public void The_gem_popups_can_start_or_continue_a_classic_game()
    {
        Program.Start();
        var navigation = ZorvaneNavigation.Instance!;
        CollectionGemItem[] gems = [new(new(2026, 6, 1), awardsCount: 2), new(new(2026, 5, 1), awardsCount: 1)];

        navigation.Push<PopupCollectionCurrentMonthScreen, PopupCollectionIntent>(new(gems), animated: true);
        Host.Run(1);
        Assert.Single(RunningGame.CurrentScreen.GetAllInChildren<CollectionGemCell>());
        Player.Click("NewGame");
        Host.Run(2);
        Player.Move();
        var score = Player.Game.GetState()!.Score;
        PressEscape();

        navigation.Push<PopupCollectionsScreen, PopupCollectionIntent>(new(gems), animated: true);
        Host.Run(1);
        Player.Click("Continue");
        Host.Run(2);
        Assert.Equal(score, Player.Game.GetState()!.Score);
        Assert.Empty(Program.Failures);
    }

    [Fact]
    public void A_long_list_of_gems_fills_the_window_if_there_is_no_game_to_continue()
    {
        Program.Start();
        var gems = DebugDailyChallenge.CollectionIntent();
        ZorvaneNavigation.Instance!.Push<PopupCollectionsScreen, PopupCollectionIntent>(gems, animated: true);
        Host.Run(1);

        var popup = RunningGame.CurrentScreen.Object;
        var panel = popup.FindChildRecursively("Panel")!;
        Assert.Equal(popup.Rectangle.Size.Y - 2 * Look.Edge, panel.Rectangle.Size.Y, 1f);
    }

    /// <summary>Gems are collected one by one, starting with the latest month.</summary>
    [Fact]
    public void Gems_stay_pending_until_they_are_collected()
    {
        Program.Start();
        DebugDailyChallenge.WinDays(new(2026, 5, 1), 5);
        DebugDailyChallenge.WinDays(new(2026, 6, 1), 12);
        DebugDailyChallenge.WinDays(new(2026, 6, 1), 12);

        Assert.Equal(4, CountShownDays());
        Challenges.CollectPendingGem();
        Assert.Equal(9, CountShownDays());
        Challenges.CollectPendingGem();
        Assert.Equal(12, CountShownDays());
        Assert.Equal(5, Challenges.GetPendingGemDate()!.Value.Month);

        Challenges.CollectPendingGem();
        Challenges.CollectPendingGem();
        var collected = ZorvaneDailyChallengeManager.GetCollectedGemsItems();
        Assert.Equal([(6, 2), (5, 1)], collected.Select(static month => (month.Date.Month, month.AwardsCount)));

        static int CountShownDays() =>
            Challenges.GetDaysCompletedSelectedMonth(includePending: false, CalendarModel.Today);
    }
}
