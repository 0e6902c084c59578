/*
 * Provides a shop whose parts can be replaced through settable properties, starting with an
 * offline store, silent analytics and no items.
 */
using Corvantis.LiveOps;

namespace Zorvane.Scripts.Managers;

/// <summary>A fake shop that offers the given items. By default, all purchases fail.</summary>
public class MockShopScreenIAPService : IShopScreenIAPService
{
    public BaseInApps InApps { get; set; } = new MockInApps(online: false);
    public IShopAnalyticsController AnalyticsController { get; set; } = new MockShopAnalyticsController();
    public string? LiveOpsShopConfigRef { get; set; }
    public IEnumerable<ShopItemWrapper> ShopItems { get; set; } = [];

    public bool IsPurchaseInProgress => false;
    public bool UserIsPayer => false;
    public IEnumerable<ShopItemWrapper> GetShopItems() => ShopItems;

    /// <summary>
    /// The two overloads do not call each other, so a subclass that simulates a successful purchase
    /// has to override the one its caller uses, or both.
    /// </summary>
    public virtual Task<PurchaseResult> MakePurchase(ShopItem shopItem) =>
        Task.FromResult(PurchaseResult.FailedPurchase);

    public virtual Task<PurchaseResult> MakePurchase(ShopItemWrapper item) =>
        Task.FromResult(PurchaseResult.FailedPurchase);
}
