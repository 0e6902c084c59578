using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.Economy;

/// <summary>Rewards that belong to the player but have not been collected yet.</summary>
/// <param name="autoCollectTime">
/// The local time after which <see cref="EconomyManager.CollectAllPendingIds"/> collects the rewards.
/// </param>
[JsonObject(MemberSerialization.OptIn)]
public sealed class PendingRewardData<TAnalyticsData>(
    List<IReward> rewards, TAnalyticsData? analyticsData, DateTime autoCollectTime)
{
    [JsonConstructor] public PendingRewardData() : this([], default, default) { }
    public PendingRewardData(IReward reward) : this([reward], default, default) { }

    [JsonProperty, JsonConverter(typeof(TolerantListConverter<IReward>))]
    public List<IReward> Rewards { get; private set; } = rewards;

    [JsonProperty] public TAnalyticsData? AnalyticsData { get; private set; } = analyticsData;
    [JsonProperty] public DateTime AutoCollectTime { get; private set; } = autoCollectTime;
}
