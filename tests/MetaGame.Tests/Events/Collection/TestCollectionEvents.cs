using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>
/// Replaces the collection events of the built-in server with those of a test. All times are in days from now.
/// </summary>
static class TestCollectionEvents
{
    /// <summary>An objective of an event. By default, it lasts as long as the event.</summary>
    /// <param name="Steps">How many tiles the player has to collect for each step.</param>
    public sealed record Plant(params int[] Steps)
    {
        public double? From { get; init; }
        public double? To { get; init; }
    }

    static CollectionEventsManager Manager => Scene.Container.Resolve<CollectionEventsManager>();

    /// <summary>
    /// An event for classic games. The plants of event 1 have the IDs 11, 12 and so on, and the first three look
    /// different.
    /// </summary>
    public static JObject Event(int id, double from, double to, params Plant[] plants) => new()
    {
        ["event_id"] = id,
        ["start_at"] = At(from),
        ["end_at"] = At(to),
        ["type_key"] = "collect_x",
        ["parameters"] = new JObject { ["payload"] = new JObject() },
        ["objectives"] = new JArray(plants.Select((plant, place) => new JObject
        {
            ["start_at"] = At(plant.From ?? from),
            ["end_at"] = At(plant.To ?? to),
            ["config_ref"] = $"ref {id}.{place + 1}",
            ["objective"] = new JObject
            {
                ["id"] = 10 * id + place + 1,
                ["objective_goals"] = new JArray(plant.Steps.Select(tiles => new JObject
                {
                    ["target"] = tiles,
                    ["objective_settings"] = new JObject
                    {
                        ["key"] = "collect",
                        ["payload"] = new JObject
                        {
                            ["object_id"] = 3 * id + place,   // the look of the plant
                            ["tile_id"] = 2,
                            ["tiles_per_bank"] = 1.5,
                        },
                    },
                })),
            },
        })),
    };

    /// <param name="parameters">For example <c>{ "journey": true }</c> if tiles also count in journey games.</param>
    public static JObject With(this JObject served, string parameters)
    {
        served["parameters"]!["payload"] = JObject.Parse(parameters);
        return served;
    }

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
