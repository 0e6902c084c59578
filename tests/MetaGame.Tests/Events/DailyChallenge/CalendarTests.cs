using DayType = Zorvane.Scripts.Screens.CalendarItemView.DayType;

namespace Zorvane.Game.Tests;

public sealed class CalendarTests : GameTest
{
    static ZorvaneDailyChallengeManager Challenges => ZorvaneDailyChallengeManager.Instance;

    void StartWithoutMissionsTutorial() => Program.Start(
        static _ => ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.MissionsFtueOnboardingTutorialKey));

    [Theory]
    [InlineData(2026, 3, 6, 6)]    // starts on a Sunday
    [InlineData(2026, 6, 5, 0)]    // starts on a Monday
    [InlineData(2027, 2, 4, 0)]    // starts on a Monday and ends on a Sunday
    [InlineData(2024, 3, 5, 4)]
    public void Months_are_padded_to_whole_weeks_starting_on_Monday(int year, int month, int weeks, int before)
    {
        Program.Start();
        var calendar = new CalendarModel();
        calendar.SetupMonthModel(new(year, month, 1), null);

        Assert.Equal(weeks * 7, calendar.Dates.Count);
        Assert.Equal(DayOfWeek.Monday, calendar.Dates[0].Date.DayOfWeek);
        Assert.Equal(before, calendar.Dates.TakeWhile(static day => day.DayType == DayType.Hidden).Count());
        Assert.Equal(calendar.DaysInMonth, calendar.Dates.Count(static day => day.DayType != DayType.Hidden));
    }

    [Theory]
    [InlineData(9, false)]     // yesterday was won
    [InlineData(8, true)]
    [InlineData(0, false)]     // new players have not missed a day
    public void A_missed_day_is_explained_once(int daysWon, bool isHintShown)
    {
        Restart(new(2026, 6, 10, 9, 0, 0, TimeSpan.Zero));
        StartWithoutMissionsTutorial();
        Player.Click("DailyTab");   // there is nothing to explain yet
        Player.Click("HomeTab");
        DebugDailyChallenge.WinDays(CalendarModel.Today, daysWon);
        while (Challenges.HasPendingGem()) Challenges.CollectPendingGem();

        for (var visit = 0; visit < 2; visit++)
        {
            Player.Click("DailyTab");
            Host.Run(2);
            var hint = Assert.IsType<DailyScreen>(RunningGame.CurrentScreen).missedDayHint.hand!.Object;
            Assert.Equal(isHintShown && visit == 0, hint.ActiveInHierarchy);

            Player.Click("HomeTab");
            Assert.False(hint.ActiveInHierarchy);
            Host.Run(1);
        }
        AssertNothingFailed();
    }

    [Fact]
    public void The_calendar_covers_the_months_since_the_first_win()
    {
        StartWithoutMissionsTutorial();
        DebugDailyChallenge.WinDays(new(2026, 4, 1), 1);
        Player.Click("DailyTab");
        var view = Assert.IsType<DailyScreen>(RunningGame.CurrentScreen).calendarView;
        Assert.Equal((true, false), ShownButtons());

        Player.Click("Back");
        Assert.Equal((true, true), ShownButtons());

        Player.Click("Back");
        Assert.Equal((false, true), ShownButtons());
        Assert.Equal(4, view.SelectedDate.Month);

        Player.Click("Forward");
        Player.Click("Forward");
        Assert.Equal(new(2026, 6, 1), view.SelectedDate);

        (bool, bool) ShownButtons() => (view.prevMonthButton.ActiveSelf, view.nextMonthButton.ActiveSelf);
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

        Player.Click("Forward");
        var days = view.GetAllInChildren<CalendarItemView>().Select(static cell => cell.Model!);
        var shown = days.Where(static day => day.DayType != DayType.Hidden);
        Assert.Equal(Enumerable.Range(1, 30), shown.Select(static day => day.DayOfMonth));
    }

    /// <summary>Undoing a win also removes gems that the remaining days do not earn.</summary>
    [Fact]
    public void Testers_can_win_any_day_undo_it_and_play_its_challenge()
    {
        Restart(new(2026, 6, 10, 9, 0, 0, TimeSpan.Zero));
        Program.Start();
        DebugDailyChallenge.WinDays(new(2026, 6, 1), 4);
        ZorvaneNavigation.Instance!.Push<DebugDailyCalendarScreen, CalendarIntent>(new(isDebug: true), animated: false);
        Host.Run(1);
        var month = ZorvaneDailyChallengeManager.GetMonthProgressByDate(new(2026, 6, 1));
        Assert.Equal(new(2026, 6, 9), Scene.Find<CalendarView>()!.GetLastUncompletedItem()!.Model!.Date);

        Choose(20, row: 0);
        Choose(20, row: 0);
        Assert.Equal(5, month.GetDataValue()!.DaysCompleted);

        Challenges.CollectPendingGem();
        Choose(20, row: 1);
        Choose(20, row: 1);   // it is not won any more
        Assert.Equal((4, 0), (month.GetDataValue()!.DaysCompleted, month.GemsRewarded));

        Choose(20, row: 2);
        Host.Run(2);
        Assert.Equal(new(2026, 6, 20), Player.Game.GameIntent.Challenge!.Date);

        void Choose(int day, int row)
        {
            var cells = Scene.FindAll<CalendarItemView>();
            Player.Click(cells.Single(cell => cell.Model!.Date == new DateTime(2026, 6, day)).Rectangle);
            ChooseAction(row);
        }
    }

    [Fact]
    public void Testers_can_select_days_of_several_months()
    {
        Restart(new(2026, 6, 10, 9, 0, 0, TimeSpan.Zero));
        Program.Start();
        ZorvaneNavigation.Instance!.Push<DebugDailyCalendarScreen, CalendarIntent>(new(isDebug: true), animated: false);
        Host.Run(1);
        var view = Scene.Find<CalendarView>()!;

        Player.Click("Multiple selection");
        Press(new(2026, 6, 2));
        Press(new(2026, 6, 3));
        Player.Click(view.prevMonthButton.Rectangle);
        Press(new(2026, 5, 4));
        Player.Click(view.nextMonthButton.Rectangle);
        Assert.True(view.FindDay(new(2026, 6, 2))!.Model!.SelectedForDebug);
        Press(new(2026, 6, 3));   // removes this day from the selection

        Player.Click("Multiple selection");
        ChooseAction(row: 0);
        DateTime[] days = [new(2026, 6, 2), new(2026, 6, 3), new(2026, 5, 4)];
        Assert.Equal([true, false, true], days.Select(CalendarModel.IsCompleted));

        Player.Click("Multiple selection");
        Press(new(2026, 6, 2));
        Player.Click("Multiple selection");
        ChooseAction(row: 1);
        Assert.Equal([false, false, true], days.Select(CalendarModel.IsCompleted));

        void Press(DateTime date) => Player.Click(view.FindDay(date)!.Rectangle);
    }

    void ChooseAction(int row)
    {
        var actions = Assert.IsType<SimpleSelectorScreen>(RunningGame.CurrentScreen).list;
        Player.Click(actions.Cells[row].Rectangle);
    }

    [Theory]
    [InlineData("2099-12-31", 991231, 9912)]
    [InlineData("2000-01-01", 101, 1)]
    [InlineData("1970-01-31", -299869, -2999)]   // a clock that was never set
    public void Dates_are_converted_to_ids_and_back(string text, int day, int month)
    {
        var date = DateTime.Parse(text, System.Globalization.CultureInfo.InvariantCulture);

        Assert.Equal(day, DailyChallengesProgressHolder.GetIdByDate(date));
        Assert.Equal(date, DailyChallengesProgressHolder.GetDateById(day));

        Assert.Equal(month, MonthChallengeProgressHolder.GetIdByDate(date));
        Assert.Equal(new(date.Year, date.Month, 1), MonthChallengeProgressHolder.GetDateById(month));
    }
}
