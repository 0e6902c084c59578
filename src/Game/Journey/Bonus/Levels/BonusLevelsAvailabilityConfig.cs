using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>Configures whether the bonus levels are enabled, and what unlocks them.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class BonusLevelsAvailabilityConfig
{
    [JsonProperty("enabled")] public bool Enabled;
    /// <summary>If null, the bonus levels stay locked for players who have not unlocked them before.</summary>
    [JsonProperty("unlock_criterias")] public BonusLevelUnlockCriterias? UnlockCriterias;
}

[JsonObject(MemberSerialization.OptIn)]
public sealed class BonusLevelUnlockCriterias
{
    /// <summary>The journey level that must be won to unlock the bonus levels.</summary>
    [JsonProperty("journey_level")] public int JourneyLevel;
}
