namespace Zorvane.Scripts.Purchasing;

/// <summary>Handles the purchase of an item with one payment method.</summary>
public abstract class BasePurchaseController
{
    public abstract PurchaseType PurchaseType { get; }
    /// <param name="paid">Delivers the item. Called as soon as the player has paid.</param>
    public abstract Task<PurchaseResultData> Buy(Action? paid = null);
    public abstract bool CanPurchase();
}
