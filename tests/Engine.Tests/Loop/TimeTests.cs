/*
 * Checks that local time is worked out with the offset valid on the shifted date, and that it
 * converts back to the same UTC time.
 */
namespace Zorvane.Engine.Tests;

public sealed class TimeTests : HostTest
{
    [Fact]
    public void A_shifted_clock_applies_daylight_saving_time_of_the_shifted_date()
    {
        Host.Clock.Zone = CreateZoneWithSummerTime();
        Assert.Equal(new(2026, 6, 1, 11, 0, 0), Time.Local);   // 9:00 in UTC

        // The shift is 183 whole days, so UTC stays at 9:00. December is one hour ahead instead of
        // two, which gives 10:00.
        Time.WallOffset = new DateTime(2026, 12, 1) - new DateTime(2026, 6, 1);
        Assert.Equal(new(2026, 12, 1, 10, 0, 0), Time.Local);
        Assert.Equal(Time.Utc, Time.ToUtc(Time.Local));
    }

    /// <summary>Creates a zone that is one hour ahead of UTC, and two from 29 March to 25 October.</summary>
    static TimeZoneInfo CreateZoneWithSummerTime()
    {
        var oneHour = TimeSpan.FromHours(1);
        // Both changes are given in the local time before the change: 2:00 at one hour ahead and
        // 3:00 at two are each 1:00 UTC.
        var start = TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 2, 0, 0), month: 3, day: 29);
        var end = TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 3, 0, 0), month: 10, day: 25);
        var summer = TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(
            DateTime.MinValue, DateTime.MaxValue.Date, oneHour, start, end);
        return TimeZoneInfo.CreateCustomTimeZone(
            "Here", baseUtcOffset: oneHour, "Here", "Here", "Here in summer", [summer]);
    }
}
