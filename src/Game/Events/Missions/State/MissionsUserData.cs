using Newtonsoft.Json;

namespace Zorvane.Missions;

/// <summary>The player's saved missions and XP.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class MissionsUserData
{
    /// <summary>The total XP ever earned.</summary>
    [JsonProperty("xp")] public long Xp { get; set; }
    /// <summary>Null until the player receives their first missions.</summary>
    [JsonProperty("daily_missions_save_data")] public MissionStatesSave? MissionsStates { get; set; }
    /// <summary>Whether the player has already seen the explanation that games advance missions.</summary>
    [JsonProperty("end_game_screen_first_progress_showed")]
    public bool EndGameScreenFirstProgressShowed { get; set; }
}

/// <summary>The player's progress in their missions.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class MissionStatesSave
{
    /// <summary>The progress of each mission, by UUID.</summary>
    [JsonProperty("missions_progress_data")]
    public Dictionary<string, MissionStateSave> Value { get; private set; } = [];
    /// <summary>When this save was created, in UTC.</summary>
    [JsonProperty("created_at")] public DateTime CreatedAt { get; init; }
}
