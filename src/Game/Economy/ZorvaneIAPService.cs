using Corvantis.LiveOps;

namespace Zorvane.Scripts.Managers;

/// <summary>Stands in for the shop's purchases: every one fails.</summary>
public sealed class ZorvaneIAPService : IShopScreenIAPService
{
    public BaseInApps InApps => SDK.InApps;

    public Task<PurchaseResult> MakePurchase(ShopItem shopItem) => Task.FromResult(new PurchaseResult());
}
