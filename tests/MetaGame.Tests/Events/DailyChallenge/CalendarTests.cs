/*
 * Covers the calendar of daily challenges: how months are laid out in weeks, how far the player
 * can browse, the hint for a missed day, the tools for testers, and the numeric IDs of dates.
 * Player tests open the calendar through the daily tab after winning days with
 * DebugDailyChallenge. Tester tests go through OpenTestersCalendar, then press days with Press and
 * pick from the list that opens with ChooseAction. The dates are fixed, because the layout and the
 * reachable months depend on them.
 */
using DayType = Zorvane.Scripts.Screens.CalendarItemView.DayType;

namespace Zorvane.Game.Tests;

public sealed class CalendarTests : GameTest
{
    static ZorvaneDailyChallengeManager Challenges => ZorvaneDailyChallengeManager.Instance;

    /// <summary>
    /// Marks the missions tutorial as seen during the start, so that it does not get in the way of
    /// the clicks that follow.
    /// </summary>
    void StartWithoutMissionsTutorial() => Program.Start(
        static _ => ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.MissionsFtueOnboardingTutorialKey));

    /// <summary>
    /// Hidden days fill the first and last week. March 2026 starts on a Sunday, so 6 + 31 = 37
    /// cells are rounded up to 42, while February 2027 fills exactly 28 and needs no padding.
    /// </summary>
    [Theory]
    [InlineData(2026, 3, 6, 6)]    // starts on a Sunday
    [InlineData(2026, 6, 5, 0)]    // starts on a Monday
    [InlineData(2027, 2, 4, 0)]    // starts on a Monday and ends on a Sunday
    [InlineData(2024, 3, 5, 4)]
    public void Months_are_padded_to_whole_weeks_starting_on_Monday(int year, int month, int weeks, int daysBefore)
    {
        Program.Start();
        var calendar = new CalendarModel();
        calendar.SetupMonthModel(new(year, month, 1), null);

        Assert.Equal(weeks * 7, calendar.Dates.Count);
        Assert.Equal(DayOfWeek.Monday, calendar.Dates[0].Date.DayOfWeek);
        // Counts just the hidden days at the start, as those at the end are hidden as well.
        Assert.Equal(daysBefore, calendar.Dates.TakeWhile(static day => day.DayType == DayType.Hidden).Count());
        Assert.Equal(calendar.DaysInMonth, calendar.Dates.Count(static day => day.DayType != DayType.Hidden));
    }

    /// <summary>It is 10 June, and the player has won some days from the start of the month.</summary>
    [Theory]
    [InlineData(9, false)]     // yesterday was won
    [InlineData(8, true)]
    [InlineData(0, false)]     // new players have not missed a day
    public void A_missed_day_is_explained_once(int daysWon, bool isExplained)
    {
        Restart(new(2026, 6, 10, 9, 0, 0, TimeSpan.Zero));
        StartWithoutMissionsTutorial();
        Player.Click("DailyTab");   // there is nothing to explain yet
        Player.Click("HomeTab");
        // Five or more wins also earn a gem, whose popup would cover the daily tab. The loop below
        // therefore collects pending gems before the visit.
        DebugDailyChallenge.WinDays(CalendarModel.Today, daysWon);
        while (Challenges.HasPendingGem()) Challenges.CollectPendingGem();

        // The first visit uses up the explanation, so the second must not show it, even though the
        // day is still missed.
        Assert.Equal(isExplained, VisitTabAndLookForHint());
        Assert.False(VisitTabAndLookForHint());
        AssertNothingFailed();

        bool VisitTabAndLookForHint()
        {
            Player.Click("DailyTab");
            Host.Run(2);
            var hint = Assert.IsType<DailyScreen>(RunningGame.CurrentScreen).missedDayHint.hand!.Object;
            // Read before leaving, because going to the home tab hides the hint.
            var isShown = hint.ActiveInHierarchy;

            Player.Click("HomeTab");
            Assert.False(hint.ActiveInHierarchy);
            Host.Run(1);
            return isShown;
        }
    }

    [Fact]
    public void The_calendar_covers_the_months_since_the_first_win()
    {
        StartWithoutMissionsTutorial();
        // A win in April makes April the earliest month, two steps back from the current June.
        // There is nothing ahead of June, so its forward button is hidden.
        DebugDailyChallenge.WinDays(new(2026, 4, 1), 1);
        Player.Click("DailyTab");
        var view = Assert.IsType<DailyScreen>(RunningGame.CurrentScreen).calendarView;
        AssertButtons(back: true, forward: false);

        Player.Click("Back");
        AssertButtons(back: true, forward: true);

        Player.Click("Back");
        AssertButtons(back: false, forward: true);
        Assert.Equal(4, view.SelectedDate.Month);

        Player.Click("Forward");
        Player.Click("Forward");
        Assert.Equal(new(2026, 6, 1), view.SelectedDate);

        void AssertButtons(bool back, bool forward)
        {
            Assert.Equal(back, view.prevMonthButton.ActiveSelf);
            Assert.Equal(forward, view.nextMonthButton.ActiveSelf);
        }
    }

    /// <summary>March 2026 covers six weeks of the calendar, April only five.</summary>
    [Fact]
    public void Each_month_of_the_calendar_shows_its_own_days_and_gem()
    {
        StartWithoutMissionsTutorial();
        DebugDailyChallenge.WinDays(new(2026, 3, 1), 1);
        Player.Click("DailyTab");
        var view = Assert.IsType<DailyScreen>(RunningGame.CurrentScreen).calendarView;

        while (view.SelectedDate.Month > 3) Player.Click("Back");
        Assert.Equal(Gems.Of(3), view.FindDay(new(2026, 3, 1))!.gem.Sprite);

        // April needs 2 + 30 = 32 cells, thus 35 after padding, while March used 42. Cells left
        // over from the sixth week must not show up as extra days.
        Player.Click("Forward");
        var days = view.GetAllInChildren<CalendarItemView>().Select(static cell => cell.Model!);
        var shown = days.Where(static day => day.DayType != DayType.Hidden);
        Assert.Equal(Enumerable.Range(1, 30), shown.Select(static day => day.DayOfMonth));
    }

    [Fact]
    public void Testers_can_win_any_day_and_undo_it()
    {
        var june20 = new DateTime(2026, 6, 20);
        OpenTestersCalendar();
        // With four wins, one more reaches the five days for the first gem, and undoing it falls
        // below them again.
        DebugDailyChallenge.WinDays(june20, 4);
        // The holder is kept and its data read again after the actions, so the assertions see the
        // current values.
        var month = ZorvaneDailyChallengeManager.GetMonthProgressByDate(june20);

        Press(june20);
        ChooseAction("Mark as complete");
        Press(june20);
        ChooseAction("Mark as complete");   // it is won already
        Assert.Equal(5, month.GetDataValue()!.DaysCompleted);

        // The gem is collected first, to show that undoing the win takes back even a gem that was
        // already rewarded.
        Challenges.CollectPendingGem();
        Press(june20);
        ChooseAction("Mark as incomplete");
        Press(june20);
        ChooseAction("Mark as incomplete");   // it is not won any more
        Assert.Equal(4, month.GetDataValue()!.DaysCompleted);
        Assert.Equal(0, month.GemsRewarded);   // four days do not earn the gem
    }

    [Fact]
    public void Testers_can_play_the_challenge_of_any_day()
    {
        // Ten days ahead of the tester's current date, so a future challenge can be played too.
        var june20 = new DateTime(2026, 6, 20);
        OpenTestersCalendar();
        Press(june20);
        ChooseAction("Play challenge");
        Host.Run(2);
        Assert.Equal(june20, Player.Game.GameIntent.Challenge!.Date);
    }

    [Fact]
    public void Testers_can_select_days_of_several_months()
    {
        var june2 = new DateTime(2026, 6, 2);
        var june3 = new DateTime(2026, 6, 3);
        var may4 = new DateTime(2026, 5, 4);
        var view = OpenTestersCalendar();

        Player.Click("Multiple selection");
        Press(june2);
        Press(june3);
        Player.Click(view.prevMonthButton.Rectangle);
        Press(may4);
        Player.Click(view.nextMonthButton.Rectangle);
        // Changing the month and coming back must not lose the selection.
        Assert.True(view.FindDay(june2)!.Model!.SelectedForDebug);
        Press(june3);   // removes this day from the selection
        // The first click on this button starts the selection, and the second ends it and offers
        // the actions for the selected days.
        Player.Click("Multiple selection");
        ChooseAction("Mark as complete");
        Assert.True(CalendarModel.IsCompleted(june2));
        Assert.False(CalendarModel.IsCompleted(june3));
        Assert.True(CalendarModel.IsCompleted(may4));

        Player.Click("Multiple selection");
        Press(june2);
        Player.Click("Multiple selection");
        ChooseAction("Mark as incomplete");
        Assert.False(CalendarModel.IsCompleted(june2));
        // The earlier selection was dropped after its action. Otherwise 4 May would have been
        // undone along with 2 June.
        Assert.True(CalendarModel.IsCompleted(may4));
    }

    [Fact]
    public void The_last_missed_day_is_the_latest_one_before_today_that_was_not_won()
    {
        var view = OpenTestersCalendar();
        // Yesterday is won and today does not count, although it is not won either, so the answer
        // is 8 June.
        Press(new(2026, 6, 9));
        ChooseAction("Mark as complete");
        Assert.Equal(new(2026, 6, 8), view.GetLastUncompletedItem()!.Model!.Date);
    }

    /// <summary>Opens the calendar in which testers can press every day. It is 10 June 2026.</summary>
    CalendarView OpenTestersCalendar()
    {
        Restart(new(2026, 6, 10, 9, 0, 0, TimeSpan.Zero));
        Program.Start();
        ZorvaneNavigation.Instance!.Push<DebugDailyCalendarScreen, CalendarIntent>(new(isDebug: true), animated: false);
        Host.Run(1);
        return Scene.Find<CalendarView>()!;
    }

    /// <summary>
    /// Looks up the calendar and the cell at each press, since the cells show other days after a
    /// change of month. The date needs a cell in the month being shown.
    /// </summary>
    void Press(DateTime date) => Player.Click(Scene.Find<CalendarView>()!.FindDay(date)!.Rectangle);

    /// <summary>
    /// Requires the list of actions to be open, and fails if no row or several rows have this text.
    /// </summary>
    void ChooseAction(string action)
    {
        var actions = Assert.IsType<SimpleSelectorScreen>(RunningGame.CurrentScreen).list.Cells;
        Player.Click(actions.Single(row => row.GetInChildren<TextLabel>()!.Text == action).Rectangle);
    }

    /// <summary>
    /// An ID is (year - 2000) * 10000 + month * 100 + day, and months omit the day. For 31 January
    /// 1970 this gives -300000 + 131 = -299869. The way back has to handle such negative IDs, where
    /// a plain remainder by 100 would give -69 instead of 31.
    /// </summary>
    [Theory]
    [InlineData("2099-12-31", 991231, 9912)]
    [InlineData("2000-01-01", 101, 1)]
    [InlineData("1970-01-31", -299869, -2999)]   // a clock that was never set
    public void Dates_are_converted_to_ids_and_back(string text, int dayId, int monthId)
    {
        var date = DateTime.Parse(text, System.Globalization.CultureInfo.InvariantCulture);

        Assert.Equal(dayId, DailyChallengesProgressHolder.GetIdByDate(date));
        Assert.Equal(date, DailyChallengesProgressHolder.GetDateById(dayId));

        Assert.Equal(monthId, MonthChallengeProgressHolder.GetIdByDate(date));
        Assert.Equal(new(date.Year, date.Month, 1), MonthChallengeProgressHolder.GetDateById(monthId));
    }
}
