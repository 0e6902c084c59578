using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class LiveOpsConfigTests : GameTest
{
    int requests;

    public LiveOpsConfigTests() => Program.Gate.Passed += exchange =>
    {
        if (exchange.Path == "/api/v1/events/current") requests++;
    };

    static IReadOnlyList<EventConfig> KnownEvents => Scene.Container.Resolve<CollectionEventsLiveOpsConfigProvider>().Config!.Value.Events;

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
        Program.Start();
        Host.Run(0.2);
        Assert.NotEmpty(KnownEvents);
        Assert.Equal(1, requests);
        BeAway(60);
        Assert.Equal(1, requests);
        BeAway(61);
        Assert.Equal(2, requests);
        Scene.Container.Signals.Fire(new PlatformLiveOpsSetSignal());
        Host.Run(0.2);
        Assert.Equal(3, requests);
    }

    [Fact]
    public void Each_start_asks_for_events_once()
    {
        Program.Start();
        Host.Run(1);
        Restart();
        Program.Start();   // with those of the last run at hand
        Host.Run(1);
        Assert.Equal(2, requests);
    }

    [Fact]
    public void Fresh_events_come_into_the_run_as_soon_as_the_service_answers_for_the_first_time()
    {
        Program.Gate.Instead = Faults.Only("/api/v1/init", Faults.Status(503));
        Program.Start();
        var liveOps = Scene.Container.Resolve<ILiveOps>();
        Host.Run(1);
        Assert.False(liveOps.InitializedTcs.IsCompleted);
        Assert.Empty(KnownEvents);

        Program.Gate.Instead = null;
        Host.Run(10);
        Assert.True(liveOps.InitializedTcs.Result);
        Assert.NotEmpty(KnownEvents);
        AssertNothingFailed();
    }

    [Fact]
    public void An_answer_without_events_leaves_those_there_are()
    {
        Program.Start();
        Host.Run(0.2);
        var (known, answers) = (KnownEvents.Count, 0);
        Scene.Container.Resolve<CollectionEventsLiveOpsConfigProvider>().OnConfigChanged += () => answers++;
        DiskQueue.Finish();
        Directory.Delete(Path.Combine(Folders.Files, "LiveOps"), recursive: true);
        Program.Gate.Instead = Faults.Unreachable;
        BeAway(121);
        Assert.Equal(known, KnownEvents.Count);
        Assert.Equal(1, answers);
    }
}
