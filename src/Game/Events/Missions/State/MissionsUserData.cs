using Newtonsoft.Json;

namespace Zorvane.Missions;

/// <summary>What is kept of the player's missions and experience.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class MissionsUserData
{
    /// <summary>All that was ever earned.</summary>
    [JsonProperty("xp")] public long Xp { get; set; }
    /// <summary>Null before the first missions.</summary>
    [JsonProperty("daily_missions_save_data")] public MissionStatesSave? MissionsStates { get; set; }
    /// <summary>The end of a game has told once that missions make progress in games.</summary>
    [JsonProperty("end_game_screen_first_progress_showed")] public bool EndGameScreenFirstProgressShowed { get; set; }
}

/// <summary>How far the missions of a period are.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class MissionStatesSave
{
    /// <summary>By uuid.</summary>
    [JsonProperty("missions_progress_data")] public Dictionary<string, MissionStateSave> Value { get; private set; } = [];
    /// <summary>When the player got the missions, in universal time.</summary>
    [JsonProperty("created_at")] public DateTime CreatedAt { get; init; }
}
