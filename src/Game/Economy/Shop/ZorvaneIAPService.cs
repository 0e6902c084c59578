using Corvantis.LiveOps;

namespace Zorvane.Scripts.Managers;

/// <summary>Stands in for the shop's purchases: every one fails.</summary>
public sealed class ZorvaneIAPService : IShopScreenIAPService
{
    public BaseInApps InApps => SDK.InApps;
    public IShopAnalyticsController AnalyticsController => null!;
    public string? LiveOpsShopConfigRef => null;
    public bool IsPurchaseInProgress => false;
    public bool UserIsPayer => PrefsEx.GetBool("IAPUserIsPayer", false);
    public IEnumerable<ShopItemWrapper> GetShopItems() => [];
    public Task<PurchaseResult> MakePurchase(ShopItem shopItem) => Task.FromResult(PurchaseResult.FailedPurchase);
    public Task<PurchaseResult> MakePurchase(ShopItemWrapper item) => Task.FromResult(PurchaseResult.FailedPurchase);
}
