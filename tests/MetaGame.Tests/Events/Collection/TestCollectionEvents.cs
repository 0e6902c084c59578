using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>Replaces the collection events of the built-in server with those of a test.</summary>
static class TestCollectionEvents
{
    /// <summary>An objective of an event. Its times are in days from now.</summary>
    public readonly record struct Part(double From, double To, params int[] Targets);

    static CollectionEventsManager Manager => Scene.Container.Resolve<CollectionEventsManager>();

    /// <summary>
    /// Times are in days from now. Objective ids consist of the event's id and the position, which starts at 1. The
    /// first three objectives of each event have different plants.
    /// </summary>
    public static JObject Event(int id, double from, double to, string parameters, params Part[] parts) => new()
    {
        ["event_id"] = id,
        ["start_at"] = At(from),
        ["end_at"] = At(to),
        ["type_key"] = "collect_x",
        ["parameters"] = new JObject { ["payload"] = JObject.Parse(parameters) },
        ["objectives"] = new JArray(parts.Select((part, place) => new JObject
        {
            ["start_at"] = At(part.From),
            ["end_at"] = At(part.To),
            ["config_ref"] = $"ref {id}.{place + 1}",
            ["objective"] = new JObject
            {
                ["id"] = 10 * id + place + 1,
                ["objective_goals"] = new JArray(part.Targets.Select(target => new JObject
                {
                    ["target"] = target,
                    ["objective_settings"] = new JObject
                    {
                        ["key"] = "collect",
                        ["payload"] = new JObject
                        {
                            ["object_id"] = 3 * id + place,   // the plant
                            ["tile_id"] = 2,
                            ["tiles_per_bank"] = 1.5,
                        },
                    },
                })),
            },
        })),
    };

    /// <summary>Starts the game with only these events.</summary>
    public static CollectionEventsManager StartWith(this RunningGame program, params JObject[] events)
    {
        Answer(program, events);
        program.Start();
        program.Host.Run(0.3);
        return Manager;
    }

    /// <summary>Replaces the events while the game is running.</summary>
    public static CollectionEventsManager Serve(this RunningGame program, params JObject[] events)
    {
        Answer(program, events);
        Scene.Container.Signals.Fire(new PlatformLiveOpsSetSignal());
        program.Host.Run(0.3);
        return Manager;
    }

    static void Answer(RunningGame program, JObject[] events)
    {
        var answer = new JObject { ["events"] = new JArray(events) }.ToString(Formatting.None);
        program.Proxy.Interceptor = Faults.ForPath("/events/current", Faults.RespondWith(answer));
    }

    static long At(double days) => new DateTimeOffset(Time.Utc.AddDays(days)).ToUnixTimeSeconds();
}
