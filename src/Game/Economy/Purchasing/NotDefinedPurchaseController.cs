namespace Zorvane.Scripts.Purchasing;

/// <summary>Used if the config names no known means of payment. Nothing can be purchased.</summary>
public sealed class NotDefinedPurchaseController : BasePurchaseController
{
    public override PurchaseType PurchaseType => PurchaseType.NotDefined;
    public override Task<PurchaseResultData> Buy(Action? paid = null) => Task.FromResult(PurchaseResultData.Failed);
    public override bool CanPurchase() => false;
}
