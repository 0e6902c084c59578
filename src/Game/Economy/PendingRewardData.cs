using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.Economy;

/// <summary>Rewards that are the player's, but that he has not collected yet.</summary>
/// <param name="autoCollectTime">From then on they are collected without him, in local time.</param>
[JsonObject(MemberSerialization.OptIn)]
public sealed class PendingRewardData<TAnalyticsData>(List<IReward> rewards, TAnalyticsData? analyticsData, DateTime autoCollectTime)
{
    [JsonConstructor] public PendingRewardData() : this([], default, default) { }
    public PendingRewardData(IReward reward) : this([reward], default, default) { }

    [JsonProperty, JsonConverter(typeof(TolerantListConverter<IReward>))] public List<IReward> Rewards { get; private set; } = rewards;
    [JsonProperty] public TAnalyticsData? AnalyticsData { get; private set; } = analyticsData;
    [JsonProperty] public DateTime AutoCollectTime { get; private set; } = autoCollectTime;
}
