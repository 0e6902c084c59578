using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>Whether there are bonus levels, and what opens them.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class BonusLevelsAvailabilityConfig
{
    [JsonProperty("enabled")] public bool Enabled;
    /// <summary>Without any they stay closed.</summary>
    [JsonProperty("unlock_criterias")] public BonusLevelUnlockCriterias? UnlockCriterias;
}

[JsonObject(MemberSerialization.OptIn)]
public sealed class BonusLevelUnlockCriterias
{
    /// <summary>The level of the journey that is to be won.</summary>
    [JsonProperty("journey_level")] public int JourneyLevel;
}
