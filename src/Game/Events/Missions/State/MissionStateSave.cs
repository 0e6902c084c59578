using Newtonsoft.Json;

namespace Zorvane.Missions;

/// <summary>How far a mission is: on its way, at its goal, or paid.</summary>
public enum MissionProgressState { Active = 0, Completed = 1, Collected = 2 }

/// <summary>What is kept of a mission.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class MissionStateSave
{
    [JsonProperty("mission_type")] public string? MissionType { get; init; }
    [JsonProperty("uuid")] public string? Uuid { get; init; }
    [JsonProperty("tier")] public int Tier { get; init; }
    [JsonProperty("is_completed")] public bool IsCompleted { get; set; }
    [JsonProperty("is_collected")] public bool IsCollected { get; set; }
    /// <summary>Goes on past the target.</summary>
    [JsonProperty("current_value")] public int CurrentValue { get; set; }
    /// <summary>What the player was shown last.</summary>
    [JsonProperty("previous_value")] public int PreviousValue { get; set; }
    [JsonProperty("previous_state")] public MissionProgressState PreviousProgressState { get; set; }
    /// <summary>The levels that brought progress which the player has not been shown.</summary>
    [JsonProperty("progressed_in_levels")] public List<string> ProgressedInLevels { get; private set; } = [];
    /// <summary>What a classic game has to reach to count, as it was when the player got the mission. Null for other types.</summary>
    [JsonProperty("target_classic_score", NullValueHandling = NullValueHandling.Ignore)] public int? TargetClassicScore { get; init; }

    public MissionProgressState ProgressState =>
        IsCollected ? MissionProgressState.Collected : IsCompleted ? MissionProgressState.Completed : MissionProgressState.Active;
}
