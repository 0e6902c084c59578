namespace Zorvane.LiveOps;

/// <summary>Reports the outcome of a shop visit to the live-ops service when the player leaves the shop.</summary>
public interface ILiveOpsShopClosedTriggerController
{
    void PaymentSucceed();
    /// <param name="purchaseHistoryCount">The number of purchases started so far.</param>
    void ShopScreenOpened(int purchaseHistoryCount);
    /// <inheritdoc cref="ShopScreenOpened"/>
    void ShopScreenClosed(int purchaseHistoryCount);
}

public sealed class LiveOpsShopClosedTriggerController(ILiveOps liveOps, ICoinsAmountProvider coins)
    : ILiveOpsShopClosedTriggerController
{
    bool purchaseSucceeded;
    int purchaseCountOnShopSessionStart;

    public void PaymentSucceed() => purchaseSucceeded = true;

    public void ShopScreenOpened(int purchaseHistoryCount)
    {
        purchaseSucceeded = false;
        purchaseCountOnShopSessionStart = purchaseHistoryCount;
    }

    public void ShopScreenClosed(int purchaseHistoryCount) => liveOps.Trigger("shop_closed", new()
    {
        ["currency_balance"] = coins.Value,
        ["product_purchased"] = purchaseSucceeded ? 1 : 0,
        ["transaction_start"] = purchaseCountOnShopSessionStart < purchaseHistoryCount ? 1 : 0,
    });
}
