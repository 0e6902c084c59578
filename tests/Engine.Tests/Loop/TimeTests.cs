namespace Zorvane.Engine.Tests;

public sealed class TimeTests : HostTest
{
    [Fact]
    public void A_shifted_clock_applies_daylight_saving_time_of_the_shifted_date()
    {
        var summer = TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(
            DateTime.MinValue, DateTime.MaxValue.Date, TimeSpan.FromHours(1),
            TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 2, 0, 0), 3, 29),
            TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 3, 0, 0), 10, 25));
        Host.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("Here", TimeSpan.FromHours(1), "Here", "Here", "Here in summer", [summer]);
        Assert.Equal(new(2026, 6, 1, 11, 0, 0), Time.Local);

        Time.WallOffset = TimeSpan.FromDays(183);
        Assert.Equal(new(2026, 12, 1, 10, 0, 0), Time.Local);
        Assert.Equal(Time.Utc, Time.ToUtc(Time.Local));
    }
}
