namespace Zorvane.Scripts.Purchasing;

/// <summary>The configuration names no way of paying, so nothing is sold.</summary>
public sealed class NotDefinedPurchaseController : BasePurchaseController
{
    public override PurchaseType PurchaseType => PurchaseType.NotDefined;
    public override Task<PurchaseResultData> Buy(Action? paid = null) => Task.FromResult(PurchaseResultData.Failed);
    public override bool CanPurchase() => false;
}
