using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>The player's progress in the bonus levels, and what they have already been shown.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class BonusLevelsSavedData
{
    [JsonProperty] public bool WasButtonEverShown;
    /// <summary>Once set, the bonus levels stay unlocked.</summary>
    [JsonProperty] public bool WasButtonEverUnlocked;
    [JsonProperty] public bool WasUnlockedPopupShown;
    [JsonProperty] public bool WasFtuePopupShown;
    [JsonProperty] public bool WasBonusLevelsPopupShown;
    [JsonProperty] public int HighestLevelWon;
}
