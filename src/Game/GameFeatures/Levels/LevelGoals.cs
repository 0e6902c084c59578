using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.ProgressEvents.NewConfig;

/// <summary>The conditions for winning a level.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class WinConditions
{
    /// <summary>The target score, or 0 if the level has none.</summary>
    [JsonProperty("score_to_win")] public int ScoreToWin;
    /// <summary>The amounts to collect, keyed by tile ID and in display order.</summary>
    [JsonProperty("collect")] public Dictionary<int, int>? Collect = [];
}

/// <summary>A special tile that can appear in new figures, and its selection weight.</summary>
public readonly record struct TileProbability(
    [property: JsonProperty("id")] int Id, [property: JsonProperty("weight")] int Weight);

/// <summary>Switches to easier figure sets as the player makes more attempts at the level.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class DynamicLevelConfig
{
    [JsonProperty("id")] public string? Id;
    /// <summary>The number of finished attempts after which the figure sets start to get easier.</summary>
    [JsonProperty("lose_threshold")] public int LoseThreshold;
    /// <summary>
    /// How many figure sets to advance with each further attempt. Fractions add up over several attempts.
    /// </summary>
    [JsonProperty("lose_step")] public float LoseStep;
    [JsonProperty("start_index")] public int StartIndex;
}
