namespace Corvantis.IAP;

/// <summary>The way to the store of the platform.</summary>
public interface IStorePurchasing
{
    /// <summary>
    /// Asks the store for these products, each of which can be bought again and again. When it is called once more before the store has
    /// answered, the listener hears the answer to the last call only.
    /// </summary>
    void Initialize(IStoreListener listener, IReadOnlyCollection<string> productIds);
}

/// <summary>Hears the store, on the main thread.</summary>
public interface IStoreListener
{
    void OnInitialized(IStoreController store);
    void OnInitializeFailed(InitializationFailureReason reason, string? message = null);

    /// <summary>
    /// The player has paid, now or in an earlier run. The store keeps the purchase open, and reports it at every start, until it is
    /// confirmed.
    /// </summary>
    void ProcessPurchase(StoreProduct product);

    void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason);
}

/// <summary>The store, once it has answered.</summary>
public interface IStoreController
{
    /// <summary>Null for a product that the store was not asked for or does not know.</summary>
    StoreProduct? Find(string productId);
    void InitiatePurchase(string productId);
    void ConfirmPendingPurchase(StoreProduct product);
}

public enum InitializationFailureReason { PurchasingUnavailable, NoProductsAvailable, AppNotKnown }
