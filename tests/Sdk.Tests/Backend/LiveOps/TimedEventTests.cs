/*
 * Checks that live-ops events can still be loaded when the service is unreachable, returns late or
 * sends entries that cannot be read. Each test scripts the service with Fail and Answer, starts
 * the client with Init and then compares what LoadEvents yields. Faults set before Init also hit
 * the init request, so the order of these calls decides which case is tested.
 */
using Corvantis.LiveOps;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class TimedEventTests : LiveOpsTest
{
    [Fact]
    public void Timed_events_are_loaded_from_the_cache_while_the_service_is_unreachable()
    {
        Init();
        var events = Finish(Client.LoadEvents())!;
        var now = new DateTimeOffset(Time.Utc).ToUnixTimeSeconds();
        // An event runs from StartAt up to but excluding EndAt.
        var running = Assert.Single(events.Events, e => e.StartAt <= now && e.EndAt > now);
        Assert.NotEmpty(running.Objectives[0].Objective.ObjectiveGoals);
        Assert.StartsWith("{\"", running.ParametersModel.Payload);

        Fail("", Faults.Unreachable);
        Assert.Equal(JSON.Serialize(events), JSON.Serialize(Finish(Client.LoadEvents())));

        RestartClient();
        Init();
        // Finish is left out on purpose: the task must already be complete, which only cached
        // events allow.
        var cached = Client.LoadEvents();
        Assert.True(cached.IsCompletedSuccessfully);
        Assert.Equal(JSON.Serialize(events), JSON.Serialize(cached.Result));

        Answer("/events/current", """{"events":[]}""");
        Host.Run(3);   // the cache is updated as soon as the service responds
        // With the service gone again, the empty list can only come from the refreshed cache.
        Fail("", Faults.Unreachable);
        Assert.Empty(Finish(Client.LoadEvents())!.Events);
    }

    [Fact]
    public void Without_a_cache_events_are_loaded_when_the_service_becomes_available()
    {
        Fail("/init", Faults.Unreachable);
        Init();
        Task<EventsCurrentResponse?>[] loads = [Client.LoadEvents(), Client.LoadEvents(), Client.LoadEvents()];
        Host.Frame();
        Assert.DoesNotContain(loads, static load => load.IsCompleted);

        StopFailing();
        Host.Run(3);
        Assert.All(loads, static load => Assert.NotEmpty(load.Result!.Events));
        Assert.Single(RequestsTo("/events/current"));   // all loads share one request
    }

    /// <summary>
    /// Event 5 is dropped because its payload is an array, while event 6 is kept although it has no
    /// parameters. A null list gives an empty result.
    /// </summary>
    [Theory]
    [InlineData("""[{"event_id":5,"parameters":{"payload":[]}},{"event_id":6}]""", new[] { 6 })]
    [InlineData("null", new int[0])]
    public void Unreadable_events_are_ignored(string events, int[] readableIds)
    {
        Answer("/events/current", $$"""{"events":{{events}}}""");
        Init();
        Assert.Equal(readableIds, Finish(Client.LoadEvents())!.Events.Select(static e => e.Id));
    }
}
