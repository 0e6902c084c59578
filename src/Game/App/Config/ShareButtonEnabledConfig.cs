using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>Specifies the successes for which a share button is shown.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class ShareButtonEnabledConfig
{
    [JsonProperty("new_high_score")] public bool NewHighScore;
    [JsonProperty("dc_win")] public bool DcWin;
    [JsonProperty("journey_win")] public bool JourneyWin;
}
