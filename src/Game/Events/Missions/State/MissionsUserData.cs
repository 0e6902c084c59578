using Newtonsoft.Json;

namespace Zorvane.Missions;

/// <summary>The saved missions and XP of the player.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class MissionsUserData
{
    /// <summary>All XP ever earned.</summary>
    [JsonProperty("xp")] public long Xp { get; set; }
    /// <summary>Null until the player receives their first missions.</summary>
    [JsonProperty("daily_missions_save_data")] public MissionStatesSave? MissionsStates { get; set; }
    /// <summary>Whether the screen after a game has already explained that games advance missions.</summary>
    [JsonProperty("end_game_screen_first_progress_showed")] public bool EndGameScreenFirstProgressShowed { get; set; }
}

/// <summary>The player's progress in the missions of a period.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class MissionStatesSave
{
    /// <summary>The progress by mission UUID.</summary>
    [JsonProperty("missions_progress_data")] public Dictionary<string, MissionStateSave> Value { get; private set; } = [];
    /// <summary>When the player received the missions, in UTC.</summary>
    [JsonProperty("created_at")] public DateTime CreatedAt { get; init; }
}
