using Newtonsoft.Json;

namespace Zorvane.Missions;

/// <summary>The state of a mission: in progress, completed, or reward collected.</summary>
public enum MissionProgressState { Active = 0, Completed = 1, Collected = 2 }

/// <summary>The saved progress of a mission.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class MissionStateSave
{
    [JsonProperty("mission_type")] public string? MissionType { get; init; }
    [JsonProperty("uuid")] public string? Uuid { get; init; }
    [JsonProperty("tier")] public int Tier { get; init; }
    /// <summary>The XP awarded. Saved because the config is gone once the server offers other missions.</summary>
    [JsonProperty("xp_reward")] public long XpReward { get; init; }
    [JsonProperty("is_completed")] public bool IsCompleted { get; set; }
    [JsonProperty("is_collected")] public bool IsCollected { get; set; }
    /// <summary>The current progress, which may exceed the target.</summary>
    [JsonProperty("current_value")] public int CurrentValue { get; set; }
    /// <summary>The progress that the player last saw.</summary>
    [JsonProperty("previous_value")] public int PreviousValue { get; set; }
    [JsonProperty("previous_state")] public MissionProgressState PreviousProgressState { get; set; }
    /// <summary>The levels with progress that the player has not seen yet.</summary>
    [JsonProperty("progressed_in_levels")] public List<string> ProgressedInLevels { get; private set; } = [];
    /// <summary>
    /// The score to reach in a classic game, set when the player received the mission. Null if the mission has none.
    /// </summary>
    [JsonProperty("target_classic_score", NullValueHandling = NullValueHandling.Ignore)]
    public int? TargetClassicScore { get; init; }

    public MissionProgressState ProgressState
    {
        get
        {
            if (IsCollected) return MissionProgressState.Collected;
            return IsCompleted ? MissionProgressState.Completed : MissionProgressState.Active;
        }
    }
}
