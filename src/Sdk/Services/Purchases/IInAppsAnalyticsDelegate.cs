namespace Corvantis.IAP;

/// <summary>Reports how purchases go.</summary>
public interface IInAppsAnalyticsDelegate
{
    void PurchaseStarted(Product product);
    void PurchaseSuccess(Product product, string transactionId);
    void PurchaseFailure(Product product, PurchaseFailureReason reason);
}
