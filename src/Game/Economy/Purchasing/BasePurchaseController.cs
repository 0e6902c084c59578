namespace Zorvane.Scripts.Purchasing;

/// <summary>One way of paying for something.</summary>
public abstract class BasePurchaseController
{
    public abstract PurchaseType PurchaseType { get; }
    /// <param name="paid">
    /// Hands over what was paid for. It runs as soon as the player has paid, so that what he gave and what he got are saved together.
    /// </param>
    public abstract Task<PurchaseResultData> Buy(Action? paid = null);
    public abstract bool CanPurchase();
}
