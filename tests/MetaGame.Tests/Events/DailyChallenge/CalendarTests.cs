using DayType = Zorvane.Scripts.Screens.CalendarItemView.DayType;

namespace Zorvane.Game.Tests;

public sealed class CalendarTests : GameTest
{
    [Theory]
    [InlineData(2026, 3, 6, 6)]    // begins on a Sunday
    [InlineData(2026, 6, 5, 0)]    // on a Monday
    [InlineData(2027, 2, 4, 0)]    // and ends on a Sunday, too
    [InlineData(2024, 3, 5, 4)]
    public void Months_are_whole_weeks_from_Monday(int year, int month, int weeks, int before)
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
    [InlineData(9, false)]     // yesterday is won
    [InlineData(8, true)]
    [InlineData(0, false)]     // a new player has missed nothing
    public void Whoever_misses_a_day_is_comforted_once(int daysWon, bool isComforted)
    {
        Restart(new(2026, 6, 10, 9, 0, 0, TimeSpan.Zero));
        Program.Start(static _ => ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.MissionsFtueOnboardingTutorialKey));
        DebugDailyChallenge.WinDays(CalendarModel.Today, daysWon);
        while (ZorvaneDailyChallengeManager.Instance.HasPendingGem()) ZorvaneDailyChallengeManager.Instance.CollectPendingGem();
        for (var visit = 0; visit < 2; visit++)
        {
            Player.Click("DailyTab");
            Host.Run(2);
            var hint = Assert.IsType<DailyScreen>(RunningGame.Shown).missedDayHint.hand!.Object;
            Assert.Equal(isComforted && visit == 0, hint.ActiveInHierarchy);
            Player.Click("HomeTab");
            Assert.False(hint.ActiveInHierarchy);
            Host.Run(1);
        }
        AssertNothingFailed();
    }

    /// <summary>From the first month with a win to this one.</summary>
    [Fact]
    public void Players_walk_through_the_months_that_they_played()
    {
        Program.Start(static _ => ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.MissionsFtueOnboardingTutorialKey));
        DebugDailyChallenge.WinDays(new(2026, 4, 1), 1);
        Player.Click("DailyTab");
        var view = Assert.IsType<DailyScreen>(RunningGame.Shown).calendarView;
        Assert.Equal((true, false), Ways());
        Player.Click("Back");
        Assert.Equal((true, true), Ways());
        Player.Click("Back");
        Assert.Equal((false, true), Ways());
        Assert.Equal(4, view.SelectedDate.Month);
        Player.Click("Forward");
        Player.Click("Forward");
        Assert.Equal(new(2026, 6, 1), view.SelectedDate);

        (bool, bool) Ways() => (view.prevMonthButton.ActiveSelf, view.nextMonthButton.ActiveSelf);
    }

    /// <summary>A month keeps the gems that its remaining days earn.</summary>
    [Fact]
    public void Testers_win_any_day_and_take_it_back()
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
        ZorvaneDailyChallengeManager.Instance.CollectPendingGem();
        Choose(20, row: 1);
        Assert.Equal((4, 0), (month.GetDataValue()!.DaysCompleted, month.GemsRewarded));

        void Choose(int day, int row)
        {
            Player.Click(Scene.FindAll<CalendarItemView>().Single(cell => cell.Model!.Date == new DateTime(2026, 6, day)).Rectangle);
            Player.Click(Assert.IsType<SimpleSelectorScreen>(RunningGame.Shown).list.Cells[row].Rectangle);
        }
    }

    [Theory]
    [InlineData("2099-12-31", 991231, 9912)]
    [InlineData("2000-01-01", 101, 1)]
    [InlineData("1970-01-31", -299869, -2999)]   // a clock that nobody has set
    public void Days_and_months_have_numbers(string text, int day, int month)
    {
        var date = DateTime.Parse(text, System.Globalization.CultureInfo.InvariantCulture);
        Assert.Equal((day, month), (DailyChallengesProgressHolder.GetIdByDate(date), MonthChallengeProgressHolder.GetIdByDate(date)));
        Assert.Equal(date, DailyChallengesProgressHolder.GetDateById(day));
        Assert.Equal(new(date.Year, date.Month, 1), MonthChallengeProgressHolder.GetDateById(month));
    }
}
