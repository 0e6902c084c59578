/*
 * Answers each shop call at once with nothing: lookups give null, tasks are already completed, and
 * purchases return without reporting an outcome, so callers can hold a BaseInApps before there is
 * a store and need no null check.
 */
namespace Zorvane.Scripts.Managers.Economy;

/// <summary>Sells nothing. Used until the real shop is initialised.</summary>
public sealed class DisabledInApps : BaseInApps
{
    public override void Init() { }
    public override bool StoreProductIdsAvailable(IEnumerable<string> storeProductIds) => false;
    public override Task FetchCatalog() => Task.CompletedTask;
    public override void MakePurchase(Product product, string storeProductId) { }
    public override void MakePurchase(Product product, string storeProductId, string intentToken, string? configRef) { }
    public override StoreMetadata? GetProductMetadata(Product product) => null;
    public override Product? GetProduct(string id) => null;
    public override Task<bool> RestorePurchases() => Task.FromResult(false);
}
