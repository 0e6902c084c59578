namespace Zorvane.Scripts.Managers.Economy;

/// <summary>Determines whether coins can be displayed.</summary>
public sealed class WalletShowConditions
{
    readonly IShopScreenIAPService shop;

    bool shopCatalogUpdated;

    public WalletShowConditions(IShopScreenIAPService shop, LiveOpsInApps liveOpsInApps)
    {
        this.shop = shop;
        liveOpsInApps.CatalogUpdated += () =>
        {
            shopCatalogUpdated = true;
            Changed.SafeInvoke();
        };
    }

    /// <summary>Raised when the shop's catalogue has been loaded, but not when the economy becomes active.</summary>
    public event Action? Changed;

    /// <summary>Whether the economy is active or the loaded catalogue contains anything other than coins.</summary>
    public bool WalletAvailable =>
        EconomyInitializeHelper.EconomyAvailable()
        || (shopCatalogUpdated && shop.GetShopItems().Any(HasOtherThanCoins));

    static bool HasOtherThanCoins(ShopItemWrapper item) =>
        item.ShopItem.ItemProduct.ItemContent.Any(static content => content.ItemType != Reward.TypeCoins);
}
