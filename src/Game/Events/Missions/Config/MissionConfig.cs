using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Missions;

/// <summary>The config of a mission, without the player's progress.</summary>
[JsonObject(MemberSerialization.OptIn), JsonConverter(typeof(MissionConfigConverter))]
public sealed class MissionConfig
{
    const string XpRewardType = "xp";
    const string TypeMember = "mission_type";

    sealed class MissionConfigConverter : SubtypeConverter<MissionConfig>
    {
        /// <summary>Skips missions of unknown types, because nothing would count their progress.</summary>
        protected override Type? Choose(JObject json) =>
            MissionTypes.All.Contains((string?)json[TypeMember]) ? typeof(MissionConfig) : null;
    }

    /// <summary>The difficulty of the mission.</summary>
    [JsonProperty("tier")] public int Tier { get; init; }
    /// <summary>Unique among the missions of a period.</summary>
    [JsonProperty("uuid", Required = Required.Always)] public required string Uuid { get; init; }
    /// <summary>The progress needed to complete the mission.</summary>
    [JsonProperty("target_value")] public int TargetValue { get; init; }
    /// <summary>One of <see cref="MissionTypes"/>.</summary>
    [JsonProperty(TypeMember)] public required string MissionType { get; init; }
    [JsonProperty("rewards")] public List<Reward>? Rewards { get; init; }
    [JsonProperty("title_translation_key")] public string? TitleTranslationKey { get; init; }
    [JsonProperty("tier_parameters")] public TierParameters? TierParameters { get; init; }

    /// <summary>The XP awarded by the mission.</summary>
    public long XpReward => Rewards?.Find(static reward => reward.RewardType == XpRewardType)?.Quantity ?? 0;

    public string GetMissionDescriptionAnalyticsParam() => $"{MissionType}_{TargetValue}";
}

/// <summary>Parameters for the difficulty of a mission, in addition to its target.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class TierParameters
{
    /// <summary>The score to reach in a classic game, as a multiple of the week's best score.</summary>
    [JsonProperty("score_multiplier")] public float ScoreMultiplier { get; init; }
}
