using System.Globalization;
using System.Text;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// The daily missions, and the player levels that are reached with XP from missions. The daily goal is meant to take
/// about 15 minutes of play, and reaching the last level about a year.
/// </summary>
sealed class MissionsContent : AreaContent
{
    /// <param name="Type">The mission type in the game's format.</param>
    /// <param name="Targets">
    /// The targets for an easy, a normal and a hard mission. At least 2 if the title shows the target, because texts
    /// have no plural forms.
    /// </param>
    sealed record Kind(string Type, string Title, int[] Targets);

    const string Terms = "Screen_LobbyScreen/DailyTasks/";
    /// <summary>The type of the daily goal. The game expects a Cyrillic first letter.</summary>
    const string GoalType = "\u0441omplete_x_tasks_for_daily_goal";

    /// <summary>How many missions a player gets per day besides the daily goal.</summary>
    const int MissionsPerDay = 5;
    /// <summary>How many missions must be completed to reach the daily goal.</summary>
    const int MissionsForGoal = 4;
    const int XpOfGoal = 40;
    const int XpOfLogin = 5;
    const int XpPerTier = 10;
    const int LevelsPerName = 3;

    /// <summary>
    /// Missions that are not tied to a particular part of the game. Their targets are meant to take about 5, 10 and 15
    /// minutes of play. All but two of these missions are offered each day.
    /// </summary>
    static readonly Kind[] generalMissions =
    [
        new("clear_x_rows", "Task/Rows", [8, 15, 25]),
        new("clear_x_columns", "Task/Columns", [8, 15, 25]),
        new("clear_x_regions", "Task/Squares3x3", [15, 30, 50]),
        new("perform_x_combos", "Task/Combos", [3, 6, 10]),
        new("perform_x_streaks", "Task/Streak", [8, 15, 25]),
        new("place_x_shapes", "Task/Shapes", [100, 200, 300]),
        new("play_x_games", "Task/Games", [2, 3, 4]),
    ];

    /// <summary>
    /// Missions for particular parts of the game, such as the daily challenge. Two of them are offered each day.
    /// </summary>
    static readonly Kind[] areaMissions =
    [
        new("complete_today_dc", "SmartTask/DailyChallenge", [1, 1, 1]),
        new("play_x_journey_levels", "SmartTask/Journey", [2, 3, 5]),
        new("grow_plant_x_times", "SmartTask/Plant", [1, 1, 1]),
        new("collect_x_gems", "SmartTask/Gems", [8, 15, 25]),
        new("achieve_x_classic_score", "SmartTask/AchieveClassic", [1, 1, 1]),
    ];

    /// <summary>Target scores of the three tiers, relative to the player's best score of the week.</summary>
    static readonly double[] scores = [0.4, 0.6, 0.8];

    /// <summary>The names of the player levels. Each name covers <see cref="LevelsPerName"/> levels.</summary>
    static readonly string[] levels =
    [
        "Seed", "Sprout", "Leaf", "Bud", "Blossom", "Berry", "Bush", "Tree", "Orchard", "Glasshouse",
        "Meadow", "Brook", "Pond", "Bridge", "Arbour", "Fountain", "Park", "Grove", "Forest", "Valley",
    ];

    public override IEnumerable<ContentFile> Configs =>
    [
        // Players would lose their progress if the missions changed during the day.
        new("missions", static day => day, MakeMissions) { OutlivesUpdates = true },
        new("xp_level_config", MakeLevels),
    ];

    static byte[] MakeMissions(DateOnly day)
    {
        var random = new Random(day.DayNumber);   // a seeded generator returns the same sequence on every system
        var shuffled = generalMissions.ToArray();
        random.Shuffle(shuffled);

        var missions = new JArray
        {
            Mission(day, GoalType, "Labels/DailyGoal", tier: 1, MissionsForGoal, XpOfGoal),
            Mission(day, "login_daily", "Task/Login", tier: 1, target: 1, XpOfLogin),
        };
        int[] tiers = [1, 1, 2, 2, 3];
        for (var i = 0; i < tiers.Length; i++) missions.Add(Mission(day, shuffled[i], tiers[i]));
        missions.Add(AreaMission(day.DayNumber));
        missions.Add(AreaMission(day.DayNumber + 2));

        var file = new JObject
        {
            ["starts_at"] = Documents.ToUnix(day),
            ["ends_at"] = Documents.ToUnix(day.AddDays(1)),
            ["daily_tasks_display_number"] = MissionsPerDay,
            ["missions"] = missions,
        };
        return Encoding.UTF8.GetBytes(file.ToString());

        JObject AreaMission(int number)
        {
            var kind = areaMissions[number % areaMissions.Length];
            return Mission(day, kind, tier: random.Next(1, 4));
        }
    }

    static JObject Mission(DateOnly day, Kind kind, int tier) =>
        Mission(day, kind.Type, kind.Title, tier, kind.Targets[tier - 1], tier * XpPerTier);

    static JObject Mission(DateOnly day, string type, string title, int tier, int target, int xp) => new()
    {
        ["uuid"] = string.Create(CultureInfo.InvariantCulture, $"{day:yyyy-MM-dd}-{type}"),
        ["mission_type"] = type,
        ["tier"] = tier,
        ["target_value"] = target,
        ["title_translation_key"] = Terms + title,
        ["rewards"] = new JArray(Documents.Reward("xp", xp)),
        ["tier_parameters"] = new JObject { ["score_multiplier"] = scores[tier - 1] },
    };

    /// <summary>Creates the table of player levels. Each level requires a little more XP than the one before.</summary>
    static byte[] MakeLevels()
    {
        var table = new StringBuilder("localisation_key,xp\n");
        var xp = 0;
        for (var level = 1; level <= LevelsPerName * levels.Length; level++)
        {
            var name = levels[(level - 1) / LevelsPerName];
            table.Append(CultureInfo.InvariantCulture, $"{Terms}Level/{name},{xp}\n");
            xp += 40 + 20 * level;
        }
        return Encoding.UTF8.GetBytes(table.ToString());
    }
}
