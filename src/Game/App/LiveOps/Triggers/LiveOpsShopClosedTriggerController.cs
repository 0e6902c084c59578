namespace Zorvane.LiveOps;

/// <summary>Tells live-ops how a visit to the shop went.</summary>
public interface ILiveOpsShopClosedTriggerController
{
    void PaymentSucceed();
    /// <param name="purchaseHistoryCount">How many purchases were started so far.</param>
    void ShopScreenOpened(int purchaseHistoryCount);
    /// <inheritdoc cref="ShopScreenOpened"/>
    void ShopScreenClosed(int purchaseHistoryCount);
}

public sealed class LiveOpsShopClosedTriggerController(ILiveOps liveOps, ICoinsAmountProvider coins) : ILiveOpsShopClosedTriggerController
{
    bool purchaseSucceeded;
    int purchaseCountOnShopSessionStart;

    public void PaymentSucceed() => purchaseSucceeded = true;

    public void ShopScreenOpened(int purchaseHistoryCount) =>
        (purchaseSucceeded, purchaseCountOnShopSessionStart) = (false, purchaseHistoryCount);

    public void ShopScreenClosed(int purchaseHistoryCount) => liveOps.Trigger("shop_closed", new()
    {
        ["currency_balance"] = coins.Value,
        ["product_purchased"] = purchaseSucceeded ? 1 : 0,
        ["transaction_start"] = purchaseCountOnShopSessionStart < purchaseHistoryCount ? 1 : 0,
    });
}
