namespace Zorvane.Scripts.Purchasing;

/// <summary>A means of payment.</summary>
public abstract class BasePurchaseController
{
    public abstract PurchaseType PurchaseType { get; }
    /// <param name="paid">
    /// Delivers what was paid for. Called as soon as the player has paid, so that the payment and the purchased item are saved together.
    /// </param>
    public abstract Task<PurchaseResultData> Buy(Action? paid = null);
    public abstract bool CanPurchase();
}
