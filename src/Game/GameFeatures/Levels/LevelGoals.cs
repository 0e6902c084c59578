using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.ProgressEvents.NewConfig;

/// <summary>What wins a level.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class WinConditions
{
    /// <summary>0 where the score does not matter.</summary>
    [JsonProperty("score_to_win")] public int ScoreToWin;
    /// <summary>How many tiles of each id are to be collected, in the order in which they are shown.</summary>
    [JsonProperty("collect")] public Dictionary<int, int>? Collect = [];
}

/// <summary>A tile that new figures may carry.</summary>
public readonly record struct TileProbability([property: JsonProperty("id")] int Id, [property: JsonProperty("weight")] int Weight);

/// <summary>Which of an event's figure sets a level deals from after how many attempts.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class DynamicLevelConfig
{
    [JsonProperty("id")] public string? Id;
    /// <summary>The attempt from which the sets get easier.</summary>
    [JsonProperty("lose_threshold")] public int LoseThreshold;
    /// <summary>How many sets further each attempt leads.</summary>
    [JsonProperty("lose_step")] public float LoseStep;
    [JsonProperty("start_index")] public int StartIndex;
}
