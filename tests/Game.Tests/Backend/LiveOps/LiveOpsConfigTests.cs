/*
 * Covers when timed events are loaded, loaded again and kept. Start builds a loader and a provider
 * by hand on top of the running game, and the tests read the provider while the gate counts
 * requests or replaces answers. BeAway stands for a player who leaves and returns, which is what
 * makes the loader look at the age of its data.
 */
using Corvantis.LiveOps;
using Zorvane.LiveOps;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class LiveOpsConfigTests : GameTest
{
    int requests;

    public LiveOpsConfigTests() => Program.Gate.Passed += exchange =>
    {
        if (exchange.Path == "/api/v1/events/current") requests++;
    };

    /// <summary>Starts the game and what a feature builds that lives on timed events.</summary>
    BaseLiveOpsConfigProvider<EventsCurrentResponse> Start()
    {
        Program.Start();
        var services = Scene.Container;
        var loader = new EventLiveOpsConfigLoader(
            services.Resolve<ILiveOps>(), new(services.Resolve<AppLifecycleHelper>), services.Signals);
        var provider = new BaseLiveOpsConfigProvider<EventsCurrentResponse>(
            loader, new SimpleStorageSavedValue<EventsCurrentResponse>("TestEvents", null!));
        provider.Init();
        loader.Init();
        return provider;
    }

    /// <summary>
    /// The absence is a single long frame without focus; the 0.2 seconds afterwards leave room for
    /// a request and its answer.
    /// </summary>
    void BeAway(int seconds)
    {
        Host.SetState(focused: false, paused: false);
        Host.Frame(seconds);
        Host.SetState(focused: true, paused: false);
        Host.Run(0.2);
    }

    [Fact]
    public void Events_are_asked_for_again_when_the_player_comes_back_after_two_minutes()
    {
        var provider = Start();
        Host.Run(0.2);
        Assert.NotEmpty(provider.GetConfig()!.Events);
        Assert.Equal(1, requests);
        BeAway(60);
        Assert.Equal(1, requests);
        // The 60 seconds before were too few. With these 61 the data is more than 120 seconds old,
        // so its age counts and not the length of one absence.
        BeAway(61);
        Assert.Equal(2, requests);
        // The signal causes a request at once, although the data is fresh.
        Scene.Container.Signals.Fire(new PlatformLiveOpsSetSignal());
        Host.Run(0.2);
        Assert.Equal(3, requests);
    }

    [Fact]
    public void Fresh_events_come_into_the_run_as_soon_as_the_service_answers_for_the_first_time()
    {
        // Only the init call fails, which is enough to keep the service uninitialised and the
        // provider without a config.
        Program.Gate.Instead = Faults.Only("/api/v1/init", Faults.Status(503));
        var provider = Start();
        var liveOps = Scene.Container.Resolve<ILiveOps>();
        Host.Run(1);
        Assert.False(liveOps.InitializedTcs.IsCompleted);
        Assert.Null(provider.GetConfig());

        Program.Gate.Instead = null;
        // Long enough for the service to try again by itself.
        Host.Run(10);
        Assert.True(liveOps.InitializedTcs.Result);
        Assert.NotEmpty(provider.GetConfig()!.Events);
        AssertNothingFailed();
    }

    [Fact]
    public void An_answer_without_events_leaves_those_there_are()
    {
        var provider = Start();
        Host.Run(0.2);
        var (known, answers) = (provider.GetConfig(), 0);
        provider.ConfigLoaded += () => answers++;
        // Writes still in the queue must end first, or they could bring the deleted folder back.
        // Without it no saved copy can stand in for the answer.
        DiskQueue.Finish();
        Directory.Delete(Path.Combine(Folders.Files, "LiveOps"), recursive: true);
        Program.Gate.Instead = Faults.Unreachable;
        BeAway(121);
        Assert.Same(known, provider.GetConfig());
        // The failed load is still announced once, though the config stays the same object.
        Assert.Equal(1, answers);
    }
}
