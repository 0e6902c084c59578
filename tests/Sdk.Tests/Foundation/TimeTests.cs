/*
 * Checks the calendar rules of the game: weeks, Unix timestamps, dates in the preferences and the
 * events for a new day or month. The tests set the clock through Restart, the time zone through
 * Host.Clock and a jump of the wall clock through Time.WallOffset, so the results do not depend on
 * the day or place where they run.
 */
using System.Globalization;

namespace Zorvane.Game.Tests;

public sealed class TimeTests : GameTest
{
    [Theory]
    [InlineData("2026-06-01", "2026-06-07", true)]    // Monday and Sunday
    [InlineData("2026-06-01", "2026-05-31", false)]   // Monday and the Sunday before
    [InlineData("2026-06-01", "2025-06-04", false)]   // the same week a year earlier
    [InlineData("2023-01-01", "2023-01-01", true)]
    [InlineData("2023-01-01", "2023-01-02", false)]   // Sunday and Monday
    [InlineData("2026-01-01", "2025-12-31", false)]   // Thursday and Wednesday
    public void Weeks_begin_on_Monday_and_end_with_the_year(string today, string date, bool isSameWeek)
    {
        Restart(DateTimeOffset.Parse(today + "T12:00Z", CultureInfo.InvariantCulture));
        var day = DateTime.Parse(date, CultureInfo.InvariantCulture);
        Assert.Equal(isSameWeek, TimeUtils.CheckIfDateIsCurrentWeek(day));
    }

    [Fact]
    public void Timestamps_are_whole_seconds()
    {
        var time = TimeUtils.ConvertFromUnixTimestamp(1_780_000_000);
        Assert.Equal(1_780_000_000, TimeUtils.UnixTimestampFromDateTime(time));
        // One tick before the epoch gives 0 and not -1: fractions are cut off towards zero, not
        // rounded down.
        Assert.Equal(0, TimeUtils.UnixTimestampFromDateTime(DateTime.UnixEpoch.AddTicks(-1)));
        Assert.Equal(-1, TimeUtils.UnixTimestampFromDateTime(DateTime.UnixEpoch.AddSeconds(-1)));
    }

    [Fact]
    public void A_date_whose_midnight_is_skipped_by_daylight_saving_can_be_saved()
    {
        // Four hours behind UTC. Clocks go from 0:00 to 1:00 on 3 June, and back on 3 October.
        var midnight = new DateTime(1, 1, 1);
        // The start at midnight on 3 June leaves out the hour from 0:00 to 1:00, so the local time
        // 0:00 does not exist on that day.
        var summer = TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(
            DateTime.MinValue,
            DateTime.MaxValue.Date,
            daylightDelta: TimeSpan.FromHours(1),
            TimeZoneInfo.TransitionTime.CreateFixedDateRule(midnight, month: 6, day: 3),
            TimeZoneInfo.TransitionTime.CreateFixedDateRule(midnight, month: 10, day: 3));
        Host.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone(
            "Far", TimeSpan.FromHours(-4), "Far", "Far", "Far summer", [summer]);

        PrefsEx.SetDateTime("day", new(2026, 6, 3));
        // The skipped midnight is converted with the standard offset: 0:00 plus 4 hours is 4:00
        // UTC.
        Assert.Equal(new(2026, 6, 3, 4, 0, 0), PrefsEx.GetDateTime("day", default));
    }

    [Fact]
    public void Date_changes_are_reported_to_all_listeners_while_the_game_has_focus()
    {
        Restart(new(2026, 6, 30, 23, 59, 58, TimeSpan.Zero));

        var tracker = new DateChangeTracker();
        List<string> raised = [];
        // The failing listener comes first, so "day" is recorded only if its exception does not
        // keep the others from being called.
        tracker.OnDateChanged += () => throw new InvalidOperationException();
        tracker.OnDateChanged += () => raised.Add("day");
        tracker.OnMonthChanged += () => raised.Add("month");
        tracker.Initialize();

        Host.Run(1);
        Assert.Empty(raised);

        // Four seconds after 23:59:58 it is 0:00:02 on 1 July, so both the day and the month have
        // changed.
        Host.Run(3);
        Assert.Equal(["day", "month"], raised);
        raised.Clear();

        Host.SetState(focused: false, paused: false);
        // Moves the date to 3 July, which must go unreported while the game lacks focus.
        Time.WallOffset = TimeSpan.FromDays(2);
        Host.Run(3);
        Assert.Empty(raised);

        Host.SetState(focused: true, paused: false);
        Host.Run(1.1);
        // Two days were skipped, but the change is reported once. The month is still July, so no
        // "month" follows.
        Assert.Equal(["day"], raised);
    }
}
