using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>The player's progress in the bonus levels, and which parts of the feature they have already seen.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class BonusLevelsSavedData
{
    [JsonProperty] public bool WasButtonEverShown;
    /// <summary>
    /// Whether the bonus levels have ever been unlocked. If so, later journeys do not lock them again.
    /// </summary>
    [JsonProperty] public bool WasButtonEverUnlocked;
    [JsonProperty] public bool WasUnlockedPopupShown;
    [JsonProperty] public bool WasFtuePopupShown;
    [JsonProperty] public bool WasBonusLevelsPopupShown;
    [JsonProperty] public int HighestLevelWon;
}
