namespace Zorvane.Scripts.Purchasing;

/// <summary>Handles the purchase of an item with one payment method.</summary>
public abstract class BasePurchaseController
{
    public abstract PurchaseType PurchaseType { get; }
    /// <summary>
    /// Lets the player pay. The caller must save the item as soon as this returns, without awaiting anything else, so
    /// that the payment and the item are saved together.
    /// </summary>
    public abstract Task<PurchaseResultData> Buy();
    /// <summary>
    /// Returns whether the payment method can be used now. Always true for coins, because players can buy more.
    /// </summary>
    public abstract bool CanPurchase();
}
