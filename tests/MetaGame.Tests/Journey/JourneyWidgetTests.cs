namespace Zorvane.Game.Tests;

/// <summary>The journey on the home screen.</summary>
public sealed class JourneyWidgetTests : ActiveJourneyTest
{
    static JourneyWidget Widget => Scene.Find<JourneyWidget>()!;

    [Fact]
    public void The_widget_shows_the_journey_again_once_its_assets_are_downloaded()
    {
        StartJourney();
        Finish(PreparedJourney.Prepare(won: 5, seen: 5));
        Widget.Refresh();
        Assert.True(Widget.IsJourneyRunning);

        foreach (var bundle in Journey.PendingEventAssets()) SDK.AssetBundles.DeleteBundle(bundle);
        Widget.Refresh();
        Assert.False(Widget.IsJourneyRunning);

        SDK.GameServer.ForceReinit();   // the response contains the URLs of the assets
        WaitFor(static () => Widget.IsJourneyRunning);
    }

    /// <summary>
    /// The clock battery is empty, and the time is synchronised over the network only after the launch.
    /// </summary>
    [Fact]
    public void The_widget_shows_the_journey_again_once_a_reset_clock_is_corrected()
    {
        StartJourney();
        Finish(PreparedJourney.Prepare(won: 5, seen: 5));
        Host.Run(1);

        var now = Time.Utc;
        Restart(new(2015, 1, 1, 0, 0, 0, TimeSpan.Zero));
        Program.Start();
        Host.Run(2);

        Time.WallOffset += now - Time.Utc;
        WaitFor(static () =>
        {
            Widget.Refresh();   // happens whenever the player returns to the home screen
            return Widget.IsJourneyRunning;
        });
    }
}
