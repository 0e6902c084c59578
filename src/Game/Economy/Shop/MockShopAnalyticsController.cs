/*
 * Satisfies the analytics interface without keeping any state, so a shop can run through its
 * visits and purchases with no side effects; the two popup methods still return a new, blank
 * event, because their callers expect one and not null.
 */
namespace Zorvane.Scripts.Managers;

/// <summary>Logs nothing.</summary>
public sealed class MockShopAnalyticsController : IShopAnalyticsController
{
    public void AddDataFromLiveOps(string displayedItemIds, string? configRef) { }
    public void AddItemBeingPurchased(ShopItemWrapper item) { }
    public void LogScreenShownEvent(ShopScreenIntent intent, float? loadingTime) { }
    public void LogScreenClosedEvent(string closeReason) { }
    public Event GetConnectionFailedPopupScreenShownEvent(string sourceScreenName, float? loadingTime) => new();
    public Event GetOfflinePopupScreenShownEvent(string sourceScreenName, float? loadingTime) => new();
    public void PurchaseStarted(Product product) { }
    public void PurchaseSuccess(Product product, string transactionId) { }
    public void PurchaseFailure(Product product, PurchaseFailureReason reason) { }
}
