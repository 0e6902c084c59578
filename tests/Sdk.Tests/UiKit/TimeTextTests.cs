/*
 * Checks the texts that show time: countdowns built by TimerView and dates written by
 * DateTimeLocalizedViewer. Countdown tests pass an end time to Init and let the host's clock run
 * towards it. Date tests load a pattern as a localisation term first, because the viewer looks it
 * up by patternTerm when it writes the label.
 */
using System.Text;

namespace Zorvane.Game.Tests;

public sealed class TimeTextTests : GameTest
{
    public TimeTextTests() => GameResources.Register();

    /// <summary>
    /// Weeks appear from 10 days, days from 36 hours and hours from 90 minutes. Below that, minutes
    /// are rounded to the nearest, so 89:29 gives 89 and 1:40 gives 2, but 20 seconds still show 1.
    /// </summary>
    [Theory]
    [InlineData("10.00:00:00", "1w 3d")]
    [InlineData("9.23:00:00", "9d 23h")]
    [InlineData("1.12:00:00", "1d 12h")]
    [InlineData("1.11:59:00", "35h 59m")]
    [InlineData("01:30:00", "1h 30m")]
    [InlineData("01:29:29", "89m")]
    [InlineData("00:01:40", "2m")]
    [InlineData("00:00:20", "1m")]
    public void A_countdown_shows_the_largest_suitable_units(string left, string shown)
    {
        var timer = TimerView.Build().Instantiate().Get<TimerView>()!;
        // Host.Frame lets this much time pass before the text is read. Without it, a value right
        // on a limit, such as 36 hours, would already have dropped below it.
        var oneFrame = TimeSpan.FromSeconds(OffscreenHost.FrameSeconds);
        timer.Init(Time.Local + TimeSpan.Parse(left) + oneFrame);

        Host.Frame();
        var texts = timer.GetAllInChildren<TextLabel>().Select(static t => t.Text);
        Assert.Equal(shown, string.Join(' ', texts));
    }

    /// <summary>A countdown ends one second after the time to which it counts down.</summary>
    [Fact]
    public void The_end_of_a_countdown_is_reported_once_and_can_start_the_next()
    {
        var ends = 0;
        var timer = TimerView.Build().Instantiate().Get<TimerView>()!;
        timer.timeType = TimerView.TimeType.Utc;
        timer.Init(Time.Utc.AddSeconds(1), StartNext);

        // The target is at 1 second, so the end is due at 2: not yet reported at 1.9, reported at
        // 2.1.
        Host.Run(1.9);
        Assert.Equal(0, ends);

        Host.Run(0.2);
        Assert.Equal(1, ends);

        Host.Run(3);
        Assert.Equal(2, ends);

        void StartNext()
        {
            ends++;
            // Calls Init from within the timer's own callback. The second countdown ends about two
            // seconds later and starts no third, so the count stays at 2.
            if (ends == 1) timer.Init(Time.Utc.AddSeconds(1), StartNext);
        }
    }

    [Theory]
    [InlineData("d MMMM yyyy", "5 May 2025")]
    [InlineData("MMMM d", "May 5")]
    [InlineData("yyyy, M", "2025, May")]
    public void A_date_is_formatted_by_its_localised_pattern(string pattern, string shown)
    {
        // With two dollar signs, double braces insert the pattern and single ones remain part of
        // the JSON.
        var terms = $$"""{ "terms": { "Pattern": { "en": "{{pattern}}" } } }""";
        Localization.Load(new MemoryStream(Encoding.UTF8.GetBytes(terms)));

        var label = SceneObject.Create("Date").Add<TextLabel>();
        var viewer = label.Object.Add<DateTimeLocalizedViewer>();
        viewer.patternTerm = "Pattern";
        viewer.Init(new(2025, 5, 5));   // not in the current year
        Assert.Equal(shown, label.Text);
    }

    [Fact]
    public void Todays_date_changes_at_midnight_and_with_the_language()
    {
        Restart(new(2026, 5, 30, 23, 59, 59, TimeSpan.Zero));
        Localization.Load(new MemoryStream("""
            {
              "languages": [{ "code": "en", "name": "English" }, { "code": "de", "name": "Deutsch" }],
              "terms": { "Pattern": { "en": "d", "de": "d." } }
            }
            """u8.ToArray()));

        var label = SceneObject.Create("Date").Add<TextLabel>();
        var viewer = label.Object.Add<DateTimeLocalizedViewer>();
        viewer.patternTerm = "Pattern";
        viewer.setToNowOnUpdate = true;
        viewer.Init();
        Assert.Equal("30", label.Text);

        // Moves the wall clock from 23:59:59 to midnight. The viewer notices in its next update,
        // hence the frame, while the language change below takes effect without one.
        Time.WallOffset = TimeSpan.FromSeconds(1);
        Host.Frame();
        Assert.Equal("31", label.Text);

        Localization.CurrentCode = "de";
        Assert.Equal("31.", label.Text);
    }
}
