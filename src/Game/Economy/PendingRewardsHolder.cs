using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.Economy;

/// <summary>The grants that wait to be collected, each under an id that is never used again. Its owner saves it.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class PendingRewardsHolder<TAnalyticsData>
{
    [JsonProperty] readonly IDProvider rewardIdProvider = new();
    [JsonProperty] readonly OrderedDictionary<uint, PendingRewardData<TAnalyticsData>> pendingRewardsData = [];

    /// <summary>The rewards of the game server that have become grants: it may offer them once more.</summary>
    [JsonProperty] readonly List<long> fromServer = [];

    /// <summary>Hears of what is collected.</summary>
    public ITransactionAnalyticsTracker<TAnalyticsData>? AnalyticsTracker { private get; set; }

    public uint AddPendingReward(PendingRewardData<TAnalyticsData> data)
    {
        var id = rewardIdProvider.GetNextId();
        pendingRewardsData[id] = data;
        ZorvaneLogger.Log($"[Economy] added pending {id}, data: {JSON.Serialize(data)}", ZorvaneLogger.Context.Economy);
        return id;
    }

    public bool IsFromServer(long rewardId) => fromServer.Contains(rewardId);
    public void NoteFromServer(long rewardId) => fromServer.Add(rewardId);

    public void CollectAllReward(uint id, IInventory<IReward> inventory)
    {
        for (var i = GetData(id).Rewards.Count - 1; i >= 0; i--) Collect(id, GetData(id).Rewards[i], inventory);
    }

    /// <summary>Moves one of the grant's own items into the inventory. The grant ends with its last one.</summary>
    public void Collect(uint id, IReward item, IInventory<IReward> inventory)
    {
        var grant = GetData(id);
        inventory.AddItem(item);
        grant.Rewards.Remove(item);
        AnalyticsTracker?.LogAdd(item, grant.AnalyticsData!, null);
        if (grant.Rewards.Count == 0) pendingRewardsData.Remove(id);
        ZorvaneLogger.Log($"Collected pending {id}, item: {JSON.Serialize(item)}", ZorvaneLogger.Context.Economy);
    }

    /// <summary>A copy, to go through while grants end.</summary>
    public List<uint> GetAllPendingIds() => [.. pendingRewardsData.Keys];
    public bool HasRewards(uint id) => pendingRewardsData.ContainsKey(id);
    public PendingRewardData<TAnalyticsData> GetData(uint id) => pendingRewardsData[id];
}
