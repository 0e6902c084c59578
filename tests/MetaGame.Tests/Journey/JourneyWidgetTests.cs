namespace Zorvane.Game.Tests;

/// <summary>The journey on the first page of the lobby.</summary>
public sealed class JourneyWidgetTests : JourneyOnItsWay
{
    static JourneyWidget Widget => Scene.Find<JourneyWidget>()!;

    [Fact]
    public void The_first_page_goes_on_showing_a_journey_when_its_new_pictures_arrive()
    {
        SetOut();
        Finish(PreparedJourney.Prepare(won: 5, seen: 5));
        Widget.Refresh();
        Assert.True(Widget.IsJourneyRunning);
        foreach (var bundle in Journey.PendingEventAssets()) SDK.AssetBundles.DeleteBundle(bundle);
        Widget.Refresh();
        Assert.False(Widget.IsJourneyRunning);
        SDK.GameServer.ForceReinit();   // the server tells where they are
        WaitFor(static () => Widget.IsJourneyRunning);
    }

    /// <summary>The battery is empty, and the computer finds the time in the network only after the start.</summary>
    [Fact]
    public void The_first_page_shows_the_journey_again_when_a_lost_clock_is_right()
    {
        SetOut();
        Finish(PreparedJourney.Prepare(won: 5, seen: 5));
        Host.Run(1);
        var now = Time.Utc;
        Restart(new(2015, 1, 1, 0, 0, 0, TimeSpan.Zero));
        Program.Start();
        Host.Run(2);
        Time.WallOffset += now - Time.Utc;
        WaitFor(static () =>
        {
            Widget.Refresh();   // as whenever the player comes back to the page
            return Widget.IsJourneyRunning;
        });
    }
}
