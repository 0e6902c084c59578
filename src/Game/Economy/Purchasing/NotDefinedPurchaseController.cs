namespace Zorvane.Scripts.Purchasing;

/// <summary>Rejects all purchases. Used if the config has no known payment method.</summary>
public sealed class NotDefinedPurchaseController : BasePurchaseController
{
    public override PurchaseType PurchaseType => PurchaseType.NotDefined;
    public override Task<PurchaseResultData> Buy() => Task.FromResult(PurchaseResultData.Failed);
    public override bool CanPurchase() => false;
}
