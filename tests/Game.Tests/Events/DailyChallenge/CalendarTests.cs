/*
 * Tests the calendar of the daily challenge: how a month is laid out in weeks, how far the player
 * can page, and how dates turn into numbers and back. The layout and the numbers are checked on
 * the models, the paging by clicks on the real screen.
 */
using DayType = Zorvane.Scripts.Screens.CalendarItemView.DayType;

namespace Zorvane.Game.Tests;

public sealed class CalendarTests : GameTest
{
    /// <summary>
    /// Hidden days fill the weeks: March 2026 begins on a Sunday, so 6 hidden and 31 real days need
    /// 6 weeks, or 42 cells.
    /// </summary>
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

    /// <summary>From the first month with a win to this one.</summary>
    [Fact]
    public void Players_walk_through_the_months_that_they_played()
    {
        Program.Start();
        // One win in April, while the game's clock stands in June, gives three months to walk
        // through.
        DebugDailyChallenge.WinDays(new(2026, 4, 1), 1);
        Player.Click("DailyTab");
        var view = Assert.IsType<DailyScreen>(RunningGame.Shown).calendarView;
        // The pair tells whether the player can go back and forward; the current month has no way
        // forward.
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

    /// <summary>
    /// A day is (year - 2000) * 10000 + month * 100 + day, a month (year - 2000) * 100 + month. For
    /// 1970-01-31 that is -300000 + 131 = -299869, so reading it back must round the year down, not
    /// towards zero.
    /// </summary>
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
