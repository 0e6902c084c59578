namespace Corvantis.IAP;

/// <summary>Reports purchases to analytics, without any game-specific details.</summary>
public sealed class InAppsAnalyticsDelegate : IInAppsAnalyticsDelegate
{
    public void PurchaseStarted(Product product) => LogEvent(AnalyticEvents.StoreProductPurchaseStarted, product, []);

    public void PurchaseSuccess(Product product, string transactionId) =>
        LogEvent(AnalyticEvents.StoreProductPurchaseSuccess, product, new() { ["transaction_id"] = transactionId });

    public void PurchaseFailure(Product product, PurchaseFailureReason reason) =>
        LogEvent(AnalyticEvents.StoreProductPurchaseFailure, product, new() { ["reason"] = $"{reason}" });

    static void LogEvent(string name, Product product, Dictionary<string, object?> payload) =>
        SDK.Analytics.LogEvent(new Event
        {
            Name = name,
            ScreenName = Analytics.ScreenNames.IAPStore,
            ArgumentType = "product_id",
            ArgumentValue = product.Id,
            Payload = payload,
        });
}
