using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.Economy.Inventory;

/// <summary>The player's inventory. Also keeps track of one-time gifts, so that they are not given twice.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class RewardsInventory : IInventory<IReward>
{
    [JsonProperty("items"), JsonConverter(typeof(TolerantListConverter<IReward>))]
    readonly List<IReward> items = [];

    /// <summary>The keys of the one-time gifts that the player has received, or null if there are none yet.</summary>
    [JsonProperty("received")]
    HashSet<string>? received;

    readonly Dictionary<RewardType, long> maxItemsCount = [];

    /// <summary>
    /// Records that the player receives a one-time gift. Returns false if they have already received it.
    /// </summary>
    public bool TryReceive(string gift)
    {
        received ??= [];
        return received.Add(gift);
    }

    public void AddItem(IReward reward)
    {
        var item = GetItem(reward.GetType());
        if (item is null)
        {
            item = Factory.SimpleRewardCreator.GetFactoryForType(reward.RewardType).CreateReward(0);
            items.Add(item);
        }

        var sum = (Int128)item.Amount + reward.Amount;   // the sum may not fit into a long
        var limit = maxItemsCount.GetValueOrDefault(reward.RewardType, long.MaxValue);
        item.Amount = (long)Int128.Min(sum, limit);
    }

    public void UseItem(IReward reward)
    {
        var item = GetItem(reward.GetType());
        if (item is not null) item.Amount -= reward.Amount;
        else if (reward.Amount != 0)
        {
            throw new InvalidOperationException($"The player has no {reward.RewardType} to use");
        }
    }

    public IReward? GetItem(Type itemClass) => items.Find(item => item.GetType() == itemClass);

    public IInventory<IReward> SetItemsLimits(IReadOnlyDictionary<RewardType, long> limits)
    {
        foreach (var (type, limit) in limits) maxItemsCount[type] = limit;
        return this;
    }
}
