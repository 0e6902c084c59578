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
}
