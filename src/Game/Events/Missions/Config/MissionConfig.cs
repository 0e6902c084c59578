using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Missions;

/// <summary>One mission as the server offers it.</summary>
[JsonObject(MemberSerialization.OptIn), JsonConverter(typeof(MissionConfigConverter))]
public sealed class MissionConfig
{
    const string XpRewardType = "xp", TypeMember = "mission_type";

    sealed class MissionConfigConverter : SubtypeConverter<MissionConfig>
    {
        /// <summary>Nobody could count for a mission of another type.</summary>
        protected override Type? Choose(JObject json) =>
            MissionTypes.All.Contains((string?)json[TypeMember]) ? typeof(MissionConfig) : null;
    }

    /// <summary>How hard the mission is.</summary>
    [JsonProperty("tier")] public int Tier { get; init; }
    /// <summary>No other mission of the period has it.</summary>
    [JsonProperty("uuid", Required = Required.Always)] public required string Uuid { get; init; }
    /// <summary>How much is to be done.</summary>
    [JsonProperty("target_value")] public int TargetValue { get; init; }
    /// <summary>One of <see cref="MissionTypes"/>.</summary>
    [JsonProperty(TypeMember)] public required string MissionType { get; init; }
    [JsonProperty("rewards")] public List<Reward>? Rewards { get; init; }
    [JsonProperty("title_translation_key")] public string? TitleTranslationKey { get; init; }
    [JsonProperty("tier_parameters")] public TierParameters? TierParameters { get; init; }

    /// <summary>The experience that the mission pays.</summary>
    public long XpReward => Rewards?.Find(static reward => reward.RewardType == XpRewardType)?.Quantity ?? 0;

    public string GetMissionDescriptionAnalyticsParam() => $"{MissionType}_{TargetValue}";
}

/// <summary>What makes a mission harder besides its target.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class TierParameters
{
    /// <summary>The score to reach in a classic game, as a multiple of the best of the week.</summary>
    [JsonProperty("score_multiplier")] public float ScoreMultiplier { get; init; }
}
