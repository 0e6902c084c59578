using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>After which successes the player can share them.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class ShareButtonEnabledConfig
{
    [JsonProperty("new_high_score")] public bool NewHighScore;
    [JsonProperty("dc_win")] public bool DcWin;
    [JsonProperty("journey_win")] public bool JourneyWin;
}
