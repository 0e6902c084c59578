/*
 * Follows the daily challenge from opening the tab and winning a game to gems, popups, saved files
 * and the change of day. Start and OpenTab bring up the game, OpenGame and PlayUntilWon play it
 * for real, and many tests take a shortcut by completing days through the manager or
 * DebugDailyChallenge. Wins add up per month, and reaching a target leaves a pending gem that
 * still has to be collected. Time is moved by restarting at another date or by advancing the
 * host's clock, and Restart also shows what was really saved.
 */
using System.Text;
using PopupCollectionIntent = Zorvane.Scripts.Screens.PopupCollectionsScreen.PopupCollectionIntent;

namespace Zorvane.Game.Tests;

/// <summary>The daily challenge from the player's point of view. By default, it is 1 June 2026.</summary>
public sealed class DailyChallengeTests : GameTest
{
    static ZorvaneDailyChallengeManager Challenges => ZorvaneDailyChallengeManager.Instance;
    /// <summary>
    /// Takes the first of the open screens rather than the current one, so the tab is found even
    /// when a popup lies above it.
    /// </summary>
    static DailyScreen Tab => Assert.IsType<DailyScreen>(RunningGame.Screens[0]);

    static List<Gem> GemsOnBar => Scene.Find<DailyProgressView>()!.gemContainer.GetAllInChildren<Gem>();

    /// <summary>
    /// Searches the whole scene, so it applies to the daily tab as well as to the separate calendar
    /// screen.
    /// </summary>
    static bool IsPlayButtonVisible =>
        Scene.FindAll<Button>().Exists(static button => button is { Name: "Play", Object.ActiveInHierarchy: true });

    /// <summary>
    /// Read again at each use, and for the month of the current day, so it follows restarts and
    /// changes of date.
    /// </summary>
    static MonthChallengeProgress Month =>
        ZorvaneDailyChallengeManager.GetMonthProgressByDate(CalendarModel.Today).GetDataValue()!;

    void StartWithoutMissionsTutorial() => Program.Start(
        static _ => ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.MissionsFtueOnboardingTutorialKey));

    void Start()
    {
        StartWithoutMissionsTutorial();
        Host.Run(3);   // loads the levels in the background
    }

    void OpenTab()
    {
        Start();
        Player.Click("DailyTab");
    }

    /// <summary>Opens today's game without the tutorials for its tiles.</summary>
    void OpenGame()
    {
        // The tutorials depend on the mechanics in today's rules, so their keys are taken from
        // there. They have to be marked before the game opens, and the screen shown must have a
        // play button.
        var rules = Challenges.GetTodayChallenge().Info.GameLogicComponentsProvider;
        foreach (var key in rules.GetAvailableForTutorialMechanics()) ZorvaneTutorialManager.SeeTutorial(key);
        Player.Click("Play");
        Host.Run(5);
    }

    /// <summary>Wins the days from 2 June on, so that one more win earns the first gem of the month.</summary>
    static void WinAllButOneDayForTheFirstGem()
    {
        // The first target is 5, so this wins 2 to 5 June, four days. It leaves out 1 June, which
        // a test can then win as today.
        for (var day = 2; day <= Challenges.MonthGemsTargets[0]; day++)
        {
            Challenges.CompleteChallenge(new DateTime(2026, 6, day));
        }
    }

    /// <summary>
    /// Advances by exactly the rest of the local day, for example 15 hours from 9:00, and then runs
    /// the host so that open screens notice the new day.
    /// </summary>
    void WaitUntilMidnight()
    {
        Host.Clock.Advance((Time.Local.Date.AddDays(1) - Time.Local).TotalSeconds);
        Host.Run(2);
    }

    [Fact]
    public void A_won_day_counts_towards_the_gem_of_the_month_and_is_saved()
    {
        OpenTab();
        // Wins of another month add to the overall count but must not help towards the gem of
        // June.
        DebugDailyChallenge.WinDays(CalendarModel.Today.AddMonths(-1), 3);
        WinAllButOneDayForTheFirstGem();
        OpenGame();
        PlayUntilWon();

        Player.Click("Go to calendar");
        Host.Run(4);
        Assert.IsType<DailyChallengeAwardPopup>(RunningGame.CurrentScreen);
        Player.Click("Collect");
        AssertFiveDaysEarnedOneGem();
        Assert.Contains(Events, static e => e.Name == "DC_TinyGem_Collected");

        // Repeats the checks after a restart, when the progress can only come from what was saved.
        Restart();
        Program.Start();
        AssertFiveDaysEarnedOneGem();
        Assert.Equal(3 + 5, Challenges.NumberOfChallengesCompleted());
        Assert.False(Challenges.DailyChallangeAvailableToday());

        Player.Click("DailyTab");
        Assert.Single(GemsOnBar);
        AssertNothingFailed();

        static void AssertFiveDaysEarnedOneGem()
        {
            Assert.Equal(5, Month.DaysCompleted);
            Assert.Equal(1, Month.GemsRewarded);
        }
    }

    /// <summary>Plays the open game, again and again if necessary. Then waits until its result is shown.</summary>
    void PlayUntilWon()
    {
        const int maxAttempts = 10;
        // Ends as soon as today's challenge is won. After ten failed attempts it returns without
        // an error, and the caller's next step finds no won game.
        for (var attempt = 1; attempt <= maxAttempts && Challenges.DailyChallangeAvailableToday(); attempt++)
        {
            if (attempt > 1) Player.Click("Try again");
            Host.Run(4);
            // Stops when the game has a result or no good move is left.
            while (Player.Game.FinalResult is null && Player.MoveWell()) { }
            Host.Run(10);   // the missions that progressed are shown first
        }
    }

    [Fact]
    public void The_board_of_today_is_kept_if_the_clock_was_a_day_ahead_for_a_while()
    {
        OpenTab();
        OpenGame();
        Host.Run(4);
        Assert.True(Player.Move());

        // Starting a day ahead makes today's board look like one of a past day. It must not be
        // discarded, because the clock is set back afterwards.
        Restart(Time.Utc.AddDays(1));
        OpenTab();
        Restart(Time.Utc.AddDays(-1));
        OpenTab();
        OpenGame();
        // The one move made before the detour shows that the board was restored and not dealt
        // anew.
        Assert.Equal(1, Player.Game.GetState()!.Moves);
    }

    [Fact]
    public void A_past_day_keeps_its_win_but_not_its_board()
    {
        // Kept in a variable, because the current day moves on during the test while the progress
        // of this day is examined.
        var day = CalendarModel.Today;
        OpenTab();
        OpenGame();
        Challenges.CompleteChallenge(day);
        // Moves the clock on while the game is still open. The refresh must leave the board of the
        // running game alone, and it is dropped only after the restart.
        Time.WallOffset += TimeSpan.FromDays(2);
        ZorvaneUserDataManager.Instance.RefreshData();
        Assert.True(Player.Move());   // the open game can still be continued
        Assert.Equal(1, Progress().State!.Moves);

        Restart(Time.Utc);
        OpenTab();
        Assert.True(Progress().Completed);
        Assert.Null(Progress().State);

        // Waits for outstanding writes, so that the file has its final content when it is read.
        DiskQueue.Finish();
        // The number in the key is the day's ID, 260601 for 1 June 2026.
        var file = SimpleStorage.Instance.FilePathForKey("sync_daily_challenge_id260601_v0");
        Assert.Contains("\"state\":null", File.ReadAllText(file));

        DailyChallengeProgress Progress() => ZorvaneDailyChallengeManager.GetProgressByDate(day).GetDataValue()!;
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
        // Taken between the restart and the next start, so any difference found later was caused
        // by starting in July.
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
        // The fifth win comes while the game screen is open, so the gem becomes pending at a
        // moment when its popup must not appear yet.
        Challenges.CompleteChallenge(CalendarModel.Today);
        var navigation = ZorvaneNavigation.Instance!;
        // Popups are explicitly allowed here, or the gem would not be offered on arrival in the
        // lobby.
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
        // Closes what has opened above the game, so that the move reaches the board.
        Player.CloseUntil<GameScreen>(wait: 2);
        Host.Run(3);
        Player.Move();
        Host.Run(1);
        // The number of occupied cells serves as a fingerprint of the board, to be compared after
        // the restart.
        var tiles = CountTiles();

        Restart();
        Start();
        OpenTodaysGame();
        Host.Run(2);
        Assert.Equal(tiles, CountTiles());

        // Opens the game through the manager, without the tab's play button and without popups, so
        // both openings take the same path.
        static void OpenTodaysGame() =>
            Challenges.OpenGame(CalendarModel.Today, "", false, skipBlockOfflineCheck: true, skipPopups: true);

        int CountTiles() => Player.Game.fieldController.Sockets.Count(static cell => cell.IsOccupied);
    }

    [Fact]
    public void The_next_challenge_becomes_available_at_midnight()
    {
        OpenTab();
        Challenges.CompleteChallenge(CalendarModel.Today);
        // The win did not come from a game, so the widget has to be told to look again.
        Tab.DailyChallengeWidget!.Refresh();
        Assert.False(IsPlayButtonVisible);
        // The countdown gets its text in a frame, so one has to pass before it is read.
        Host.Frame();
        Assert.Equal("15h", Tab.DailyChallengeWidget.nextChallenge.textHour!.Text);

        WaitUntilMidnight();
        Assert.True(IsPlayButtonVisible);
        Assert.Equal(new(2026, 6, 2), Tab.calendarView.SelectedDate);
        // A win can be consumed once, and false means that the calendar had already done so when
        // it displayed the day.
        Assert.False(Challenges.ConsumeNewWin(new(2026, 6, 1)));   // the calendar has shown it
    }

    [Fact]
    public void The_next_challenge_becomes_available_on_the_calendar_screen_at_midnight()
    {
        Start();
        Challenges.CompleteChallenge(CalendarModel.Today);
        ZorvaneNavigation.Instance!.Push<DailyCalendarScreen, CalendarIntent>(new(), animated: false);
        Host.Run(1);
        Assert.False(IsPlayButtonVisible);

        WaitUntilMidnight();
        Assert.True(IsPlayButtonVisible);
    }

    [Fact]
    public void The_calendar_stays_on_the_selected_month_at_midnight()
    {
        OpenTab();
        // A win in April lets the calendar go back beyond June. The test then leaves it on May.
        DebugDailyChallenge.WinDays(new(2026, 4, 1), 1);
        Tab.calendarView.OnClickPrevButton();

        WaitUntilMidnight();
        // A calendar on the current month moves to the new day, but one that the player has moved
        // elsewhere must stay there.
        Assert.Equal(new(2026, 5, 1), Tab.calendarView.SelectedDate);
    }

    /// <summary>
    /// Offsets of -12 and 14 hours are the two ends of the range in use, where the local date is
    /// most likely to differ from the UTC date.
    /// </summary>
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
        // The level number is the day of the month in local time.
        Assert.Equal(CalendarModel.Today.Day, Player.Game.GameInfo.LevelInfo?.Number);
    }

    [Fact]
    public void Days_without_a_level_get_one_generated_from_the_date_and_can_be_won()
    {
        Program.Start();
        var day = new DateTime(2031, 3, 5);
        // The ID of 5 March 2031, which also serves as the random seed, so the same date gives the
        // same level.
        const int id = 310305;
        var info = Challenges.GetChallenge(id, day).Info;
        var rules = Assert.IsType<DailyChallengeGameLogicProvider>(info.GameLogicComponentsProvider);
        Assert.Equal(id, rules.GetRandomSeed());
        var (gem, amount) = Assert.Single(rules.WinConditions.Collect!);
        Assert.Equal(3, gem);   // that of March
        Assert.Equal(10, amount);

        Challenges.OpenGame(day, "", false, skipBlockOfflineCheck: true, skipPopups: true);
        Host.Run(2);
        Player.Game.DebugEndGame(win: true);
        Assert.True(CalendarModel.IsCompleted(day));
        Assert.Equal(1, ZorvaneDailyChallengeManager.GetMonthProgressByDate(day).GetDataValue()!.DaysCompleted);
    }

    [Fact]
    public void Generated_days_have_a_figure_set_of_their_own()
    {
        // Has to be set before the game starts. The set holds a single figure, so a bank that
        // contains anything else did not use it.
        SDK.RemoteConfig.SetLocalOverrides("""
            { "dc_figure_set": [{ "from": 0, "set": { "figures_frequency": { "seed": 1 } } }] }
            """);
        Program.Start();
        var dayWithoutLevel = new DateTime(2031, 3, 5);
        Challenges.OpenGame(dayWithoutLevel, "", false, skipBlockOfflineCheck: true, skipPopups: true);
        Host.Run(2);
        Assert.All(Player.Game.FigureBank.FigureItems(), static figure => Assert.Equal("seed", figure.Name));
    }

    /// <param name="secondsLeft">
    /// The seconds left in the month when the gem is collected. Negative if the next month has begun.
    /// </param>
    [Theory]
    [InlineData(-2)]
    [InlineData(0.5)]
    public void A_gem_can_be_collected_around_the_end_of_the_month(double secondsLeft)
    {
        Restart(new(2026, 12, 31, 23, 50, 0, TimeSpan.Zero));
        Program.Start();
        DebugDailyChallenge.WinDays(CalendarModel.Today, Challenges.MonthGemsTargets[0]);
        Player.Click("DailyTab");
        Host.Run(3);
        Assert.IsType<DailyChallengeAwardPopup>(RunningGame.CurrentScreen);

        var newYear = new DateTime(2027, 1, 1);
        // From about ten minutes before midnight, jumps to half a second before the new year or to
        // two seconds after it.
        Host.Clock.Advance((newYear - Time.Local).TotalSeconds - secondsLeft);
        Player.Click("Collect");
        Host.Run(3);
        // Both cases end in January, since running the host carries the first one over midnight as
        // well. The gem still belongs to December and must not remain pending.
        Assert.Equal(newYear, Tab.progressView.ProgressbarDate);
        Assert.False(Challenges.HasPendingGem());
        AssertNothingFailed();
    }

    [Fact]
    public void Closing_the_tab_ends_calls_that_are_waiting_for_its_progress_bar()
    {
        OpenTab();
        var progress = Tab.progressView;
        Challenges.CompleteChallenge(new DateTime(2026, 6, 2));
        // The first call keeps the progress bar busy, so the second has to wait for it.
        _ = progress.Execute();
        var next = progress.Execute();
        Assert.False(next.IsCompleted);

        progress.Object.Destroy();
        Host.Run(2);
        // The waiting call has to end normally rather than be cancelled or fail, so that code
        // awaiting it can go on after the tab is gone.
        Assert.True(next.IsCompletedSuccessfully);
    }

    [Fact]
    public void Each_gem_of_a_month_takes_more_wins_than_the_previous_one()
    {
        Program.Start();
        var targets = Challenges.MonthGemsTargets;
        // Sorting and removing duplicates changes nothing only if the targets rise strictly: 5,
        // 10, 10 would become 5, 10 and fail.
        Assert.Equal(targets.Order().Distinct(), targets);
    }

    [Fact]
    public void The_next_popup_waits_until_the_progress_bar_has_grown_for_a_collected_gem()
    {
        StartWithoutMissionsTutorial();
        var targets = Challenges.MonthGemsTargets;
        // With targets of 5 and 10 this is 9 days: one gem to collect, and a bar that then has to
        // grow up to the day before the second.
        var days = targets[1] - 1;   // one day is missing for the second gem
        DebugDailyChallenge.WinDays(CalendarModel.Today, days);

        WaitFor(static () => RunningGame.CurrentScreen is DailyChallengeAwardPopup);
        Player.Click("Collect");
        WaitFor(static () => RunningGame.CurrentScreen is PopupProgressionEventsSurfacing);

        var progress = Scene.Find<DailyProgressView>()!;
        // Compared at the moment the next popup appears, so a bar that is still moving would miss
        // the tolerance.
        Assert.Equal(progress.GetPositionOfDay(days, targets), progress.slider.Value, tolerance: 0.001f);
        Assert.Single(GemsOnBar);
    }

    [Fact]
    public void A_title_that_is_long_in_a_new_language_shrinks_to_fit_the_card_of_a_new_gem()
    {
        Program.Start();
        const string title = "Translations can be this long!";
        // Two dollar signs make single braces part of the JSON, and only the doubled ones insert
        // the title.
        const string texts = $$"""{ "terms": { "Daily/Award": { "en": "{{title}}" } } }""";
        Localization.Load(new MemoryStream(Encoding.UTF8.GetBytes(texts)));
        DebugDailyChallenge.WinDays(CalendarModel.Today, Challenges.MonthGemsTargets[0]);
        Player.Click("DailyTab");
        Host.Run(3);

        var label = RunningGame.CurrentScreen.GetAllInChildren<TextLabel>().Single(static label => label.Text == title);
        var card = label.Rectangle.Parent!;
        // Compares the width the text would like to have with that of its card. The lower limit of
        // 1 rules out a label that measures as empty.
        Assert.InRange(label.Preferred(Axis.Horizontal), 1, card.Size.X);
    }

    [Fact]
    public void An_uncollected_gem_is_offered_again_at_the_next_visit()
    {
        Start();
        DebugDailyChallenge.WinDays(CalendarModel.Today, Challenges.MonthGemsTargets[0]);
        var navigation = ZorvaneNavigation.Instance!;
        // The popup is left without collecting, so the second visit has to offer the same gem
        // again, and the bar must not show it as earned.
        for (var visit = 0; visit < 2; visit++)
        {
            navigation.PushLobby(fade: false, LobbyScreen.Daily, animated: true, source: "", skipPopups: true);
            Host.Run(4);
            Assert.IsType<DailyChallengeAwardPopup>(RunningGame.CurrentScreen);
            Assert.Empty(GemsOnBar);
        }

        Assert.Equal(0, Month.GemsRewarded);
        AssertNothingFailed();
    }

    [Fact]
    public void The_gem_popups_can_start_or_continue_a_classic_game()
    {
        Program.Start();
        var navigation = ZorvaneNavigation.Instance!;
        CollectionGemItem[] gems = [new(new(2026, 6, 1), awardsCount: 2), new(new(2026, 5, 1), awardsCount: 1)];

        navigation.Push<PopupCollectionCurrentMonthScreen, PopupCollectionIntent>(new(gems), animated: true);
        Host.Run(1);
        // The intent has gems of June and May, but this screen shows just the cell of the current
        // month.
        Assert.Single(RunningGame.CurrentScreen.GetAllInChildren<CollectionGemCell>());
        Player.Click("NewGame");
        Host.Run(2);
        Player.Move();
        // The score identifies the game, which the second popup has to continue after the player
        // has left it.
        var score = Player.Game.GetState()!.Score;
        PressEscape();

        navigation.Push<PopupCollectionsScreen, PopupCollectionIntent>(new(gems), animated: true);
        Host.Run(1);
        Player.Click("Continue");
        Host.Run(2);
        Assert.Equal(score, Player.Game.GetState()!.Score);
        AssertNothingFailed();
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
        // The panel leaves a margin of one edge at the top and bottom and takes up the rest of the
        // height, within one unit of rounding.
        Assert.Equal(popup.Rectangle.Size.Y - 2 * Look.Edge, panel.Rectangle.Size.Y, 1f);

        // The sample leaves the tester's own gems alone.
        Assert.Empty(ZorvaneDailyChallengeManager.GetCollectedGemsItems());
    }

    /// <summary>
    /// The first gems of a month take 5 and 10 days. The progress bar stops a day before one that is not collected.
    /// </summary>
    [Fact]
    public void The_progress_bar_grows_gem_by_gem_as_they_are_collected()
    {
        Program.Start();
        DebugDailyChallenge.WinDays(CalendarModel.Today, 12);
        // Both gems are pending after 12 wins, so the bar stops at 5 - 1 = 4. Collecting the first
        // moves the stop to 10 - 1 = 9, and collecting the second frees all 12 days.
        Assert.Equal(4, CountShownDays());

        Challenges.CollectPendingGem();
        Assert.Equal(9, CountShownDays());

        Challenges.CollectPendingGem();
        Assert.Equal(12, CountShownDays());

        static int CountShownDays() =>
            Challenges.GetDaysCompletedSelectedMonth(includePending: false, CalendarModel.Today);
    }

    [Fact]
    public void Gems_are_collected_one_by_one_starting_with_the_latest_month()
    {
        Program.Start();
        DebugDailyChallenge.WinDays(new(2026, 5, 1), 5);
        // Twelve wins pass the targets of 5 and 10, which makes two gems for June next to the one
        // for May.
        DebugDailyChallenge.WinDays(new(2026, 6, 1), 12);
        DebugDailyChallenge.WinDays(new(2026, 6, 1), 12);   // winning a day again earns nothing

        Challenges.CollectPendingGem();
        Challenges.CollectPendingGem();
        // The two calls above took the gems of June, so May is next.
        Assert.Equal(5, Challenges.GetPendingGemDate()!.Value.Month);

        Challenges.CollectPendingGem();
        Challenges.CollectPendingGem();   // there is none left
        var collected = ZorvaneDailyChallengeManager.GetCollectedGemsItems();
        // Lists the months from the latest to the earliest, with the number of gems collected in
        // each. The surplus call has added nothing.
        Assert.Equal([(6, 2), (5, 1)], collected.Select(static month => (month.Date.Month, month.AwardsCount)));
    }
}
