using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>What the player knows of the bonus levels, and how far he is.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class BonusLevelsSavedData
{
    [JsonProperty] public bool WasButtonEverShown;
    /// <summary>From then on they stay open.</summary>
    [JsonProperty] public bool WasButtonEverUnlocked;
    [JsonProperty] public bool WasUnlockedPopupShown;
    [JsonProperty] public bool WasFtuePopupShown;
    [JsonProperty] public bool WasBonusLevelsPopupShown;
    [JsonProperty] public int HighestLevelWon;
}
