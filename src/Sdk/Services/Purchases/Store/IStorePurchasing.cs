namespace Corvantis.IAP;

/// <summary>Provides access to the platform's store.</summary>
public interface IStorePurchasing
{
    /// <summary>
    /// Requests these consumable products from the store. If this is called again before the store responds, the
    /// listener receives only the response to the last call.
    /// </summary>
    void Initialize(IStoreListener listener, IReadOnlyCollection<string> productIds);
}

/// <summary>Receives the store's callbacks, on the main thread.</summary>
public interface IStoreListener
{
    void OnInitialized(IStoreController store);
    void OnInitializeFailed(InitializationFailureReason reason, string? message = null);

    /// <summary>
    /// Called when the player has paid, in this launch or an earlier one. The store keeps the purchase open and reports
    /// it at every launch until it is confirmed.
    /// </summary>
    void ProcessPurchase(StoreProduct product);

    void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason);
}

/// <summary>The connection to the store. The listener receives it when the store has been initialised.</summary>
public interface IStoreController
{
    /// <summary>Returns the product, or null if it was not requested or the store does not know it.</summary>
    StoreProduct? Find(string productId);
    void InitiatePurchase(string productId);
    void ConfirmPendingPurchase(StoreProduct product);
}

public enum InitializationFailureReason { PurchasingUnavailable, NoProductsAvailable, AppNotKnown }
