namespace Zorvane.Scripts.Managers.Economy;

/// <summary>Coins are shown once the player can do something with them.</summary>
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

    /// <summary>The shop sells other things now.</summary>
    public event Action? Changed;

    /// <summary>Before the economy is on, a shop that sells more than coins is enough.</summary>
    public bool WalletAvailable => EconomyInitializeHelper.EconomyAvailable() || shopCatalogUpdated && shop.GetShopItems()
        .Any(static item => item.ShopItem.ItemProduct.ItemContent.Any(static content => content.ItemType != Reward.TypeCoins));
}
