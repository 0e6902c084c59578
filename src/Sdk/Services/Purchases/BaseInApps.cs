namespace Corvantis.IAP;

/// <summary>Sells products through the platform's store.</summary>
public abstract class BaseInApps
{
    /// <summary>The available products, or null if they have not been loaded.</summary>
    public CatalogResponse? Catalog { get; protected set; }

    /// <summary>Whether a purchase has been paid for and is being verified by the game server.</summary>
    public bool IsTransactionInProgress { get; protected set; }

    public IInAppsAnalyticsDelegate AnalyticsDelegate { get; set; } = new InAppsAnalyticsDelegate();

    /// <summary>The game server API version that purchases require.</summary>
    public virtual int RequiredApiLevel => 4;
    public virtual bool IsAvailable => false;

    public event Action? CatalogUpdated;
    public event Action<StoreProduct>? SuccessfulPurchase;
    /// <summary>
    /// Raised when a purchase has failed. The product is null if the purchase never reached the store.
    /// </summary>
    public event Action<StoreProduct?, PurchaseFailureReason>? FailedPurchase;

    /// <summary>
    /// Raised when a purchase has been paid for, but the game server does not verify it in time. The purchase continues
    /// in the background.
    /// </summary>
    public event Action<StoreProduct>? DelayedPurchase;

    public abstract void Init();
    public abstract bool StoreProductIdsAvailable(IEnumerable<string> storeProductIds);
    public abstract Task FetchCatalog();

    /// <summary>
    /// Starts a purchase. <see cref="SuccessfulPurchase"/> and <see cref="FailedPurchase"/> report the result.
    /// </summary>
    public abstract void MakePurchase(Product product, string storeProductId);

    /// <summary>Starts the purchase of an offer from the live-ops service.</summary>
    public abstract void MakePurchase(Product product, string storeProductId, string intentToken, string? configRef);

    public void MakePurchase(Product product) => MakePurchase(product, product.StoreId);

    /// <summary>Returns the store's description and price of a product, or null if they are unavailable.</summary>
    public abstract StoreMetadata? GetProductMetadata(Product product);

    /// <summary>
    /// Returns the product with this id, or null if the game server's list does not contain it or has not been loaded.
    /// </summary>
    public abstract Product? GetProduct(string id);

    public abstract Task<bool> RestorePurchases();

    protected void OnCatalogUpdated() => CatalogUpdated.SafeInvoke();
    protected void OnPurchaseSucceeded(StoreProduct product) => SuccessfulPurchase.SafeInvoke(product);
    protected void OnPurchaseDelayed(StoreProduct product) => DelayedPurchase.SafeInvoke(product);

    protected void OnPurchaseFailed(StoreProduct? product, PurchaseFailureReason reason) =>
        FailedPurchase.SafeInvoke(product, reason);
}
