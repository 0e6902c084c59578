using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>Collection events: a different plant to grow each week, from Monday to Monday.</summary>
sealed class EventsContent : AreaContent
{
    const int TileKindCount = 4;

    /// <summary>
    /// The new plant of each month, which is grown in the week of the first Monday. The following weeks repeat the
    /// plants of the previous months.
    /// </summary>
    static readonly int[] plants = [3, 5, 6, 4, 7, 8, 9, 1, 10, 11, 2, 12];

    /// <summary>The number of tiles to collect for each growth step of a plant.</summary>
    static readonly int[] targets = [20, 30, 45, 60, 85];

    public override IEnumerable<JObject> Events(DateOnly day)
    {
        var week = Calendar.WeekOf(day);
        // Includes next week's event, so that a game left running can switch to it.
        return [Event(week), Event(week + 1)];
    }

    static JObject Event(int week)
    {
        var from = Documents.ToUnix(Calendar.BeginOfWeek(week));
        var to = Documents.ToUnix(Calendar.BeginOfWeek(week + 1));
        var objective = new JObject
        {
            ["start_at"] = from,
            ["end_at"] = to,
            ["config_ref"] = $"week_{week}",
            ["objective"] = Objective(week),
        };
        return new()
        {
            ["event_id"] = week + 1,
            ["start_at"] = from,
            ["end_at"] = to,
            ["type_key"] = "collect_x",
            ["parameters"] = new JObject
            {
                ["payload"] = new JObject
                {
                    ["classic"] = true,
                    ["daily_challenge"] = true,
                    ["journey"] = true,
                    ["collect_x_game_screen_progress_type"] = "always_on",
                },
            },
            ["objectives"] = new JArray(objective),
        };
    }

    static JObject Objective(int week) => new()
    {
        ["id"] = week + 1,
        ["rewards"] = new JArray(),
        ["objective_settings"] = Settings([]),
        ["objective_goals"] = new JArray(targets.Select(target => Goal(week, target))),
    };

    static JObject Goal(int week, int target) => new()
    {
        ["target"] = target,
        ["rewards"] = new JArray(),
        ["objective_settings"] = Settings(new()
        {
            ["object_id"] = PlantOf(Calendar.BeginOfWeek(week)),
            ["tile_id"] = 1 + Wrap(week, TileKindCount),
            ["tiles_per_bank"] = 1.5,
        }),
    };

    static JObject Settings(JObject payload) => new() { ["key"] = "collect", ["payload"] = payload };

    static int PlantOf(DateOnly monday)
    {
        var weeksSinceFirstMonday = (monday.Day - 1) / 7;
        return plants[Wrap(monday.Month - 1 - weeksSinceFirstMonday, plants.Length)];
    }

    static int Wrap(int number, int count) => (number % count + count) % count;
}
