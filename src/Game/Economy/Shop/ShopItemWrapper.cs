using Corvantis.LiveOps;

namespace Zorvane.Scripts.Managers;

/// <summary>A shop item, with its data from the game server and the store.</summary>
/// <param name="SaleMetadata">The reduced price, or null if the price is not reduced.</param>
public sealed record ShopItemWrapper(
    ShopItem ShopItem, Product Product, StoreMetadata Metadata, StoreMetadata? SaleMetadata)
{
    public long CoinsReward { get; } = Product.Rewards
        .Where(static reward => reward.RewardType == Reward.TypeCoins)
        .Sum(static reward => reward.Quantity);

    /// <summary>Whether the player pays by watching an ad.</summary>
    public bool IsAd => Product.IsAd || ShopItem.PriceType is PriceType.Ads;
}
