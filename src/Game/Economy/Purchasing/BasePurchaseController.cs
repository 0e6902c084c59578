namespace Zorvane.Scripts.Purchasing;

/// <summary>One way of paying for something.</summary>
public abstract class BasePurchaseController
{
    public abstract PurchaseType PurchaseType { get; }
    public abstract Task<PurchaseResultData> Buy();
    public abstract bool CanPurchase();
}
