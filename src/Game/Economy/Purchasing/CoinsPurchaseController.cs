namespace Zorvane.Scripts.Purchasing;

/// <summary>
/// Handles purchases with coins. Players who have too few are sent to the shop. If they return with enough, the
/// purchase continues.
/// </summary>
/// <param name="gameMode">The mode of the current game, as logged in analytics.</param>
public sealed class CoinsPurchaseController(
    EconomyManager economy,
    ZorvaneShopManager shopManager,
    int price,
    TransactionAnalyticsBuilder analytics,
    string sourceScreen,
    string? gameMode)
    : BasePurchaseController
{
    public override PurchaseType PurchaseType => PurchaseType.Coins;
    public int PurchaseAmount => price;

    public override bool CanPurchase() => true;

    public override async Task<PurchaseResultData> Buy()
    {
        var isAfterShop = !HasEnoughCoins();
        if (isAfterShop)
        {
            var isBack = await shopManager.VisitShop(sourceScreen, price, gameMode);
            if (!isBack || !HasEnoughCoins()) return new(PurchaseSuccessful: false, isAfterShop);
            analytics.UpdateAnalyticsInfoAfterShop();
        }

        economy.UseReward(new CoinsData(price), analytics.Build());
        return new(PurchaseSuccessful: true, isAfterShop);
    }

    bool HasEnoughCoins()
    {
        var balance = economy.GetItemAmount<CoinsData>();
        var isEnough = balance >= price;
        ZorvaneLogger.Log(
            $"Can activate with price: {price}, balance: {balance} -> {isEnough}", ZorvaneLogger.Context.PlayOn);
        return isEnough;
    }
}
