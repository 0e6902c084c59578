/*
 * Tests when the running game, not just the client, asks the service for its events. The
 * constructor counts the completed requests for them, and the tests compare this count, or the
 * events the game knows, after simulated time has passed. LoseFocusFor lets the player leave and
 * return, which causes a reload if the last one is long enough ago.
 */
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class LiveOpsConfigTests : GameTest
{
    int requests;

    public LiveOpsConfigTests() => Program.Proxy.RequestCompleted += exchange =>
    {
        if (exchange.Path == "/api/v1/events/current") requests++;
    };

    static IReadOnlyList<EventConfig> KnownEvents =>
        Scene.Container.Resolve<CollectionEventsLiveOpsConfigProvider>().Config!.Value.Events;

    void LoseFocusFor(int seconds)
    {
        Host.SetState(focused: false, paused: false);
        Host.Frame(seconds);
        Host.SetState(focused: true, paused: false);
        Host.Run(0.2);
    }

    [Fact]
    public void Events_are_reloaded_when_the_player_returns_two_minutes_after_the_last_load_or_sets_the_clock_back()
    {
        Program.Start();
        Host.Run(0.2);
        Assert.NotEmpty(KnownEvents);
        Assert.Equal(1, requests);

        LoseFocusFor(60);
        Assert.Equal(1, requests);

        // Together with the 60 seconds before, this passes two minutes, so the short visit in
        // between did not restart the interval.
        LoseFocusFor(61);
        Assert.Equal(2, requests);

        // The signal causes a reload at once, whatever the age of the last one.
        Scene.Container.Signals.Fire(new PlatformLiveOpsSetSignal());
        Host.Run(0.2);
        Assert.Equal(3, requests);

        // With the clock an hour back, the last load lies in the future, and a second of absence
        // is enough.
        Time.WallOffset = TimeSpan.FromHours(-1);
        LoseFocusFor(1);
        Assert.Equal(4, requests);
    }

    [Fact]
    public void Events_are_requested_once_per_launch()
    {
        Program.Start();
        Host.Run(1);

        Restart();
        Program.Start();   // this time with cached events
        Host.Run(1);
        Assert.Equal(2, requests);
    }

    [Fact]
    public void Events_are_loaded_once_the_service_becomes_available()
    {
        Program.Proxy.Interceptor = Faults.ForPath("/api/v1/init", Faults.Status(503));
        Program.Start();
        var liveOps = Scene.Container.Resolve<ILiveOps>();
        Host.Run(1);
        Assert.False(liveOps.InitializedTcs.IsCompleted);
        Assert.Empty(KnownEvents);

        Program.Proxy.Interceptor = null;
        Host.Run(10);
        Assert.True(liveOps.InitializedTcs.Result);
        Assert.NotEmpty(KnownEvents);
        AssertNothingFailed();
    }

    [Fact]
    public void A_failed_reload_keeps_the_known_events()
    {
        Program.Start();
        Host.Run(0.2);
        var known = KnownEvents.Count;

        var answers = 0;
        Scene.Container.Resolve<CollectionEventsLiveOpsConfigProvider>().OnConfigChanged += () => answers++;

        // Pending writes must be finished first, or they could recreate the cache after its
        // deletion. Only the events in memory are left then.
        DiskQueue.Finish();
        Directory.Delete(Path.Combine(Folders.Files, "LiveOps"), recursive: true);
        Program.Proxy.Interceptor = Faults.Unreachable;

        LoseFocusFor(121);
        Assert.Equal(known, KnownEvents.Count);
        // Listeners are notified even though the reload failed.
        Assert.Equal(1, answers);
    }
}
