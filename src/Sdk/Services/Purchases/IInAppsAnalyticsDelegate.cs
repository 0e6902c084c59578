namespace Corvantis.IAP;

/// <summary>Reports the start and the result of purchases.</summary>
public interface IInAppsAnalyticsDelegate
{
    void PurchaseStarted(Product product);
    void PurchaseSuccess(Product product, string transactionId);
    void PurchaseFailure(Product product, PurchaseFailureReason reason);
}
