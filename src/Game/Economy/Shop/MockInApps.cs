/*
 * Keeps a catalogue in memory that SetCatalog replaces as a whole, and answers availability and
 * product lookups from it, while fetching and purchasing do nothing and the constructor argument
 * alone decides whether the store counts as available.
 */
namespace Zorvane.Scripts.Managers;

/// <summary>A fake store that offers all products at the same price and never completes a purchase.</summary>
public class MockInApps(bool online) : BaseInApps
{
    static readonly StoreMetadata metadata = new("$1.99", 1.99m, "USD", "Title", "Description");

    public override bool IsAvailable => online;

    public void SetCatalog(IEnumerable<Product> products) => Catalog = new() { Products = [.. products] };

    public override void Init() { }

    /// <summary>
    /// An empty list gives true, even without a catalogue. Otherwise one ID that no product has is
    /// enough for false.
    /// </summary>
    public override bool StoreProductIdsAvailable(IEnumerable<string> storeProductIds) =>
        storeProductIds.All(id => Catalog?.Products.Exists(product => product.StoreId == id) ?? false);

    public override Task FetchCatalog() => Task.CompletedTask;
    public override void MakePurchase(Product product, string storeProductId) { }
    public override void MakePurchase(Product product, string storeProductId, string intentToken, string? configRef) { }
    public override StoreMetadata? GetProductMetadata(Product product) => metadata;
    public override Product? GetProduct(string id) => Catalog?.Products.Find(product => product.Id == id);
    public override Task<bool> RestorePurchases() => Task.FromResult(true);
}
