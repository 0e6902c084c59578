using Corvantis.LiveOps;

namespace Zorvane.Scripts.Managers;

/// <summary>Sells the items of the live-ops catalogue, one at a time.</summary>
public interface IShopScreenIAPService
{
    BaseInApps InApps { get; }
    IShopAnalyticsController AnalyticsController { get; }

    /// <summary>The reference of the catalogue's config, or null if there is no catalogue.</summary>
    string? LiveOpsShopConfigRef { get; }
    bool IsPurchaseInProgress { get; }

    /// <summary>Whether the player has ever received a reward from the game server, including gifts.</summary>
    bool UserIsPayer { get; }

    IEnumerable<ShopItemWrapper> GetShopItems();
    Task<PurchaseResult> MakePurchase(ShopItem shopItem);
    Task<PurchaseResult> MakePurchase(ShopItemWrapper item);
}
