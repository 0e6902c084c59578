using TransactionAnalyticsInfo = Zorvane.Scripts.Managers.Economy.EconomyInventoryAnalytics.TransactionAnalyticsInfo;

namespace Zorvane.Scripts.Managers.Economy;

// Purchases of single items, with coins or, before the economy is active, by watching an ad.
public sealed partial class EconomyManager
{
    public static int PriceForItem<T>() => typeof(T) == typeof(RotatePowerUpData)
        ? 1
        : throw new NotImplementedException($"Price not added for {typeof(T).Name}");

    public static int PurchaseAmountForItem<T>() => typeof(T) == typeof(RotatePowerUpData)
        ? 1
        : throw new NotImplementedException($"Purchase amount not added for {typeof(T).Name}");

    public bool CanBuyItem<T>() => EconomyInitializeHelper.EconomyAvailable()
        ? GetItemAmount<CoinsData>() >= PriceForItem<T>()
        : ads.Value!.HasCachedRewardedVideo;

    /// <summary>Sells an item to the player. Returns whether they have paid for it and received it.</summary>
    /// <param name="currencyInfo">The analytics info for the coins.</param>
    /// <param name="itemInfo">The analytics info for the item. Its type is set according to the payment method.</param>
    public async Task<bool> BuyReward<T>(
        TransactionAnalyticsInfo currencyInfo, TransactionAnalyticsInfo itemInfo) where T : IReward, new()
    {
        if (!CanBuyItem<T>()) return false;

        if (EconomyInitializeHelper.EconomyAvailable())
        {
            itemInfo.SetType("purchase");
            UseReward(new CoinsData(PriceForItem<T>()), currencyInfo);
        }
        else
        {
            const string byVideo = "ad";
            var isWatched = await ads.Value!.TryToShowRewardedVideo(byVideo);
            if (!isWatched) return false;
            itemInfo.SetType(byVideo);
        }

        Add(new T { Amount = PurchaseAmountForItem<T>() }, itemInfo);
        return true;
    }
}
