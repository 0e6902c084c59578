/*
 * Starts the game while season 10 runs, asks for the screen-shown event and compares its argument
 * and payload as plain text. The payload entries are joined in their own order, so a changed order
 * fails too.
 */
using EventStates = Zorvane.Scripts.Managers.ProgressionEventManager.EventStates;

namespace Zorvane.Game.Tests;

/// <summary>The analytics event that reports the map as shown. Journey 10 is running.</summary>
public sealed class JourneyAnalyticsTests : JourneyConfigTest
{
    /// <summary>
    /// A shown map reports its own journey 7, not the running 10. During the countdown the argument
    /// is the state name, while the payload still carries ID 10.
    /// </summary>
    [Theory]
    [InlineData(EventStates.Active, true, "Map", "event_id 7", "source=Map event_id=7")]   // the map is older
    [InlineData(EventStates.Countdown, false, "Lobby", "state coming_soon", "source=Lobby event_id=10")]
    [InlineData(EventStates.Active, false, "Deeplink", "event_id 10", "source=Deeplink event_id=10 details=")]
    public void The_event_contains_the_journey_and_the_source_screen(
        EventStates state, bool hasMap, string source, string argument, string payload)
    {
        seasons = [Season(10, from: -1, to: 9)];
        StartOn(day: 0);
        var shown = Scene.Container.Resolve<IJourneyAnalytics>()
            .GetScreenShownEvent(state, "coming_soon", hasMap, mapInitializedId: 7, source);

        Assert.Equal(argument, $"{shown.ArgumentType} {shown.ArgumentValue}");
        var entries = shown.PayloadObject!.Select(static entry => $"{entry.Key}={entry.Value}");
        Assert.Equal(payload, string.Join(' ', entries));
    }
}
