using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.ProgressEvents.NewConfig;

/// <summary>The conditions for winning a level.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class WinConditions
{
    /// <summary>0 if the level has no target score.</summary>
    [JsonProperty("score_to_win")] public int ScoreToWin;
    /// <summary>The number of tiles to collect by tile ID, in display order.</summary>
    [JsonProperty("collect")] public Dictionary<int, int>? Collect = [];
}

/// <summary>A special tile that new figures can contain, and the weight of its selection.</summary>
public readonly record struct TileProbability([property: JsonProperty("id")] int Id, [property: JsonProperty("weight")] int Weight);

/// <summary>Selects easier figure sets of the event the more often the player has attempted the level.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class DynamicLevelConfig
{
    [JsonProperty("id")] public string? Id;
    /// <summary>The attempt from which the figure sets get easier.</summary>
    [JsonProperty("lose_threshold")] public int LoseThreshold;
    /// <summary>The number of sets to advance per attempt; may be a fraction.</summary>
    [JsonProperty("lose_step")] public float LoseStep;
    [JsonProperty("start_index")] public int StartIndex;
}
