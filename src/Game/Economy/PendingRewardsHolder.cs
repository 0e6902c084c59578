using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.Economy;

/// <summary>
/// The pending rewards, keyed by ID. IDs are never reused. The owner of this object is responsible for saving it.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class PendingRewardsHolder<TAnalyticsData>
{
    [JsonProperty] readonly IDProvider rewardIdProvider = new();
    [JsonProperty] readonly OrderedDictionary<uint, PendingRewardData<TAnalyticsData>> pendingRewardsData = [];

    /// <summary>
    /// The IDs of server rewards that have already been processed, in case the server sends them again.
    /// </summary>
    [JsonProperty] readonly List<long> fromServer = [];

    /// <summary>Logs rewards when they are collected.</summary>
    public ITransactionAnalyticsTracker<TAnalyticsData>? AnalyticsTracker { private get; set; }

    public uint AddPendingReward(PendingRewardData<TAnalyticsData> data)
    {
        var id = rewardIdProvider.GetNextId();
        pendingRewardsData[id] = data;
        ZorvaneLogger.Log($"[Economy] added pending {id}, data: {JSON.Serialize(data)}", ZorvaneLogger.Context.Economy);
        return id;
    }

    public bool HasServerReward(long rewardId) => fromServer.Contains(rewardId);
    public void AddServerReward(long rewardId) => fromServer.Add(rewardId);

    public void CollectAllReward(uint id, IInventory<IReward> inventory)
    {
        var rewards = GetData(id).Rewards;
        for (var i = rewards.Count - 1; i >= 0; i--) Collect(id, rewards[i], inventory);
    }

    /// <summary>
    /// Moves an item from a pending reward to the inventory. The pending reward is removed along with its last item.
    /// </summary>
    public void Collect(uint id, IReward item, IInventory<IReward> inventory)
    {
        var pendingReward = GetData(id);
        inventory.AddItem(item);
        pendingReward.Rewards.Remove(item);
        AnalyticsTracker?.LogAdd(item, pendingReward.AnalyticsData!, extraPayload: null);

        if (pendingReward.Rewards.Count == 0) pendingRewardsData.Remove(id);
        ZorvaneLogger.Log($"Collected pending {id}, item: {JSON.Serialize(item)}", ZorvaneLogger.Context.Economy);
    }

    /// <summary>Returns a copy, so that the caller can collect rewards while iterating over it.</summary>
    public List<uint> GetAllPendingIds() => [.. pendingRewardsData.Keys];
    public bool HasRewards(uint id) => pendingRewardsData.ContainsKey(id);
    public PendingRewardData<TAnalyticsData> GetData(uint id) => pendingRewardsData[id];
}
