using Corvantis.LiveOps;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class TimedEventTests : LiveOpsTest
{
    [Fact]
    public void Timed_events_come_from_the_cache_while_the_service_is_away()
    {
        Init();
        var events = Finish(Client.LoadEvents())!;
        var running = Assert.Single(events.Events, static e => e.StartAt <= Seconds(Time.Utc) && e.EndAt > Seconds(Time.Utc));
        Assert.NotEmpty(running.Objectives[0].Objective.ObjectiveGoals);
        Assert.StartsWith("{\"", running.ParametersModel.Payload);

        Fail("", Faults.Unreachable);
        Assert.Equal(JSON.Serialize(events), JSON.Serialize(Finish(Client.LoadEvents())));

        RestartClient();
        Init();
        var cached = Client.LoadEvents();
        Assert.True(cached.IsCompletedSuccessfully);
        Assert.Equal(JSON.Serialize(events), JSON.Serialize(cached.Result));

        Answer("/events/current", """{"events":[]}""");
        Host.Run(3);   // the cache is renewed as soon as the service is back
        Fail("", Faults.Unreachable);
        Assert.Empty(Finish(Client.LoadEvents())!.Events);
    }

    [Fact]
    public void Without_a_cache_the_events_come_when_the_service_does()
    {
        Fail("/init", Faults.Unreachable);
        Init();
        Task<EventsCurrentResponse?>[] loads = [Client.LoadEvents(), Client.LoadEvents(), Client.LoadEvents()];
        Host.Frame();
        Assert.DoesNotContain(loads, static load => load.IsCompleted);
        LetThrough();
        Host.Run(3);
        Assert.All(loads, static load => Assert.NotEmpty(load.Result!.Events));
        Assert.Single(Asked("/events/current"));   // who was away for a day does not flood it now
    }

    [Theory]
    [InlineData("""[{"event_id":5,"parameters":{"payload":[]}},{"event_id":6}]""", "6")]
    [InlineData("null", "")]
    public void An_event_of_an_unknown_form_keeps_no_other_back(string events, string expected)
    {
        Answer("/events/current", $$"""{"events":{{events}}}""");
        Init();
        Assert.Equal(expected, string.Join(' ', Finish(Client.LoadEvents())!.Events.Select(static e => e.Id)));
    }

    static long Seconds(DateTime utc) => new DateTimeOffset(utc).ToUnixTimeSeconds();
}
