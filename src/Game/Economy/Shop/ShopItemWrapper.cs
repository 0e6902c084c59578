using Corvantis.LiveOps;

namespace Zorvane.Scripts.Managers;

/// <summary>An item of the shop with all that the game server and the store know of it.</summary>
/// <param name="SaleMetadata">What it costs now; null when it is not sold for less.</param>
public sealed record ShopItemWrapper(ShopItem ShopItem, Product Product, StoreMetadata Metadata, StoreMetadata? SaleMetadata)
{
    public long CoinsReward { get; } =
        Product.Rewards.Where(static reward => reward.RewardType == Reward.TypeCoins).Sum(static reward => reward.Quantity);

    /// <summary>It is paid with an advertisement.</summary>
    public bool IsAd => Product.IsAd || ShopItem.PriceType is PriceType.Ads;
}
