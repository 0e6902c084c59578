using Corvantis.LiveOps;

namespace Zorvane.Scripts.Managers;

/// <summary>Sells the items of the live-ops catalogue, one at a time.</summary>
public interface IShopScreenIAPService
{
    BaseInApps InApps { get; }
    IShopAnalyticsController AnalyticsController { get; }

    /// <summary>The edition of the catalogue; null while there is none.</summary>
    string? LiveOpsShopConfigRef { get; }
    bool IsPurchaseInProgress { get; }

    /// <summary>The player got something from the game server once.</summary>
    bool UserIsPayer { get; }

    IEnumerable<ShopItemWrapper> GetShopItems();
    Task<PurchaseResult> MakePurchase(ShopItem shopItem);
    Task<PurchaseResult> MakePurchase(ShopItemWrapper item);
}
