/*
 * Keeps running counts of shop openings and purchase starts in a saved ShopHistory. Each method
 * raises its counter in place, then passes the new total to the base class, which reports it and
 * saves the history.
 */
using Newtonsoft.Json;

namespace Zorvane.LiveOps;

/// <summary>Counts how often the player opens the shop and starts a purchase.</summary>
public interface ILiveOpsShopAttributes
{
    void StoreOpened();
    void TransactionStarted();
}

public sealed class LiveOpsShopAttributes(
    ILiveOpsAttributes attributes,
    ISavedValue<LiveOpsShopAttributes.ShopHistory> saved)
    : LiveOpsAttributesWithHistoryStorage<LiveOpsShopAttributes.ShopHistory>(attributes, saved), ILiveOpsShopAttributes
{
    public sealed class ShopHistory
    {
        [JsonProperty("store_opens")] public int StoreOpensCount;
        [JsonProperty("transaction_starts")] public int TransactionStartsCount;
    }

    public void StoreOpened()
    {
        // Must come before UpdateAttribute, which reports the number it is given: after 4
        // openings, the next reports 5.
        History.StoreOpensCount++;
        UpdateAttribute("store_opens", History.StoreOpensCount);
    }

    public void TransactionStarted()
    {
        History.TransactionStartsCount++;
        UpdateAttribute("transaction_starts", History.TransactionStartsCount);
    }
}
