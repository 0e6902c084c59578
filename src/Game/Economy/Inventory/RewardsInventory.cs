using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.Economy.Inventory;

/// <summary>The player's inventory. Also keeps track of one-time gifts, so that they are not given twice.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class RewardsInventory : IInventory<IReward>
{
    [JsonProperty("items"), JsonConverter(typeof(TolerantListConverter<IReward>))] readonly List<IReward> items = [];
    /// <summary>The keys of the one-time gifts that the player has received, or null if there are none yet.</summary>
    [JsonProperty("received")] HashSet<string>? received;

    readonly Dictionary<RewardType, long> maxItemsCount = [];

    /// <summary>
    /// Records that the player receives a one-time gift. Returns false if they have already received it.
    /// </summary>
    public bool TryReceive(string gift) => (received ??= []).Add(gift);

    public void AddItem(IReward reward)
    {
        var item = GetItem(reward.GetType());
        if (item is null) items.Add(item = Factory.SimpleRewardCreator.GetFactoryForType(reward.RewardType).CreateReward(0));
        var sum = (Int128)item.Amount + reward.Amount;
        item.Amount = (long)Int128.Min(sum, maxItemsCount.GetValueOrDefault(reward.RewardType, long.MaxValue));
    }

    public void UseItem(IReward reward)
    {
        if (GetItem(reward.GetType()) is { } item) item.Amount -= reward.Amount;
        else if (reward.Amount != 0) throw new InvalidOperationException($"The player has no {reward.RewardType} to use");
    }

    public IReward? GetItem(Type itemClass) => items.Find(item => item.GetType() == itemClass);

    public IInventory<IReward> SetItemsLimits(IReadOnlyDictionary<RewardType, long> limits)
    {
        foreach (var (type, limit) in limits) maxItemsCount[type] = limit;
        return this;
    }
}
