namespace Corvantis.IAP;

/// <summary>Sells products of the platform's store, with the game server's consent.</summary>
public abstract class BaseInApps
{
    /// <summary>What can be bought; null until the store has answered.</summary>
    public CatalogResponse? Catalog { get; protected set; }

    /// <summary>A purchase is paid for, and the game server looks at it.</summary>
    public bool IsTransactionInProgress { get; protected set; }

    public IInAppsAnalyticsDelegate AnalyticsDelegate { get; set; } = new InAppsAnalyticsDelegate();

    public event Action? CatalogUpdated;
    public event Action<StoreProduct>? SuccessfulPurchase;
    /// <summary>There is no product when the store was never asked.</summary>
    public event Action<StoreProduct?, PurchaseFailureReason>? FailedPurchase;

    /// <summary>A purchase is paid for, but the game server does not answer. It goes on in the background.</summary>
    public event Action<StoreProduct>? DelayedPurchase;

    public abstract void Init();
    /// <summary>The version of the game server's calls that the purchases need.</summary>
    public virtual int RequiredApiLevel => 4;
    public virtual bool IsAvailable => false;
    public abstract bool StoreProductIdsAvailable(IEnumerable<string> storeProductIds);
    public abstract Task FetchCatalog();

    /// <summary>Starts a purchase, whose end <see cref="SuccessfulPurchase"/> or <see cref="FailedPurchase"/> tells.</summary>
    public abstract void MakePurchase(Product product, string storeProductId);

    /// <summary>The same with an offer that the live-ops service has signed.</summary>
    public abstract void MakePurchase(Product product, string storeProductId, string intentToken, string? configRef);

    public void MakePurchase(Product product) => MakePurchase(product, product.StoreId);

    /// <summary>Null while the store is not there or does not know the product.</summary>
    public abstract StoreMetadata? GetProductMetadata(Product product);

    /// <summary>Null when the game server sells no such product.</summary>
    public abstract Product? GetProduct(string id);

    public abstract Task<bool> RestorePurchases();

    protected void OnCatalogUpdated() => CatalogUpdated.SafeInvoke();
    protected void OnPurchaseSucceeded(StoreProduct product) => SuccessfulPurchase.SafeInvoke(product);
    protected void OnPurchaseDelayed(StoreProduct product) => DelayedPurchase.SafeInvoke(product);
    protected void OnPurchaseFailed(StoreProduct? product, PurchaseFailureReason reason) => FailedPurchase.SafeInvoke(product, reason);
}
