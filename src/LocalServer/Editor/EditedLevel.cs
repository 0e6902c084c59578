using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>A level that can be opened in the level editor.</summary>
sealed record EditedLevel
{
    [JsonProperty("id")] public int Id { get; init; }
    [JsonProperty("bank")] public int Bank { get; init; }
    [JsonProperty("name")] public string Name { get; init; } = "";
    [JsonProperty("config")] public JObject Config { get; init; } = [];
    /// <summary>When the level was last changed; null if it never was.</summary>
    [JsonProperty("updated_at")] public string? UpdatedAt { get; init; }

    /// <summary>A short description of the level's goals.</summary>
    [JsonIgnore]
    public string Goal
    {
        get
        {
            var tiles = Config.SelectToken("win_conditions.collect") as JObject ?? [];
            var goals = tiles.Properties().Select(static goal => $"tile {goal.Name}: {goal.Value}");
            if (Config.SelectToken("win_conditions.score_to_win") is JValue { Value: long score and > 0 })
            {
                goals = goals.Prepend($"score {score}");
            }
            return string.Join(", ", goals);
        }
    }
}
