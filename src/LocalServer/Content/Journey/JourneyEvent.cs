using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>Creates the parts shared by all journeys.</summary>
static class JourneyEvent
{
    const int Day = 24 * 60 * 60;

    static readonly string[] powerups = ["single_tile", "row_clear", "column_clear"];

    /// <param name="levelsToMedallion">
    /// The number of levels from one medallion to the next, with chests on the way.
    /// </param>
    /// <param name="look">The bundle with the map design; null for the embedded design.</param>
    public static JObject Make(int id, JArray levels, int levelsToMedallion, string? look, string? rewardsLook)
    {
        foreach (var level in levels)
        {
            var number = (int)level["number"]!;
            level["rewards"] = new JArray(RewardsOf(number, levelsToMedallion));
        }

        var journey = new JObject
        {
            ["id"] = id,
            ["priority"] = 1,
            ["level_bank_id"] = id,
            ["levels"] = levels,
            ["config"] = CreateConfig(),
        };
        if (look is not null)
        {
            journey["asset_bundle_main"] = look;
            journey["asset_bundle_rewards"] = rewardsLook;
        }
        return journey;
    }

    static JObject CreateConfig()
    {
        var beginNotification = Notification("event_start", "Journey/Begin/Title", "Journey/Begin/Message");
        var endNotification = Notification(
            "time_before_end", "Journey/EndsSoon/Title", "Journey/EndsSoon/Message", secondsBeforeEnd: Day);
        var config = new JObject
        {
            ["show_timer"] = true,
            ["special_level_enabled"] = new JObject
            {
                ["map"] = true,
                ["game_popups"] = true,
                ["game_screen"] = true,
            },
            ["surfacing_heading_translation_key"] = "Journey/Begin/Title",
            ["surfacing_message_translation_key"] = "Journey/Begin/Message",
            ["not_long_left_heading_translation_key"] = "Journey/EndsSoon/Title",
            ["not_long_left_message_translation_key"] = "Journey/EndsSoon/Message",
            ["end_heading_translation_key"] = "Journey/End/Title",
            ["end_message_translation_key"] = "Journey/End/Message",
            ["push_settings"] = new JArray(beginNotification, endNotification),
        };
        config.Merge(LevelBank.FigureSettings);
        return config;
    }

    /// <summary>
    /// Returns the rewards for winning a level. Each quarter of the way to a medallion ends with a chest, but the first
    /// level on the way never has one. The level with the medallion also has a chest. Chests contain power-ups and a
    /// few coins. The map would not show a chest without coins.
    /// </summary>
    static IEnumerable<JObject> RewardsOf(int level, int levelsToMedallion)
    {
        var lap = (level - 1) / levelsToMedallion;
        var step = (level - 1) % levelsToMedallion + 1;
        var (quarter, rest) = Math.DivRem(4 * step, levelsToMedallion);
        if (rest > 0 || step == 1) yield break;

        if (step == levelsToMedallion) yield return new() { ["type"] = "bundle_asset", ["value"] = $"{lap}" };
        yield return Amount("coins", 5);
        yield return Amount(powerups[(lap + quarter) % powerups.Length], 1 + lap / 2);
    }

    static JObject Amount(string type, int amount) => new() { ["type"] = type, ["amount"] = amount };

    static JObject Notification(string type, string title, string body, int secondsBeforeEnd = 0) => new()
    {
        ["type"] = type,
        ["translation_key_title"] = title,
        ["translation_key"] = body,
        ["x"] = secondsBeforeEnd,
    };
}
