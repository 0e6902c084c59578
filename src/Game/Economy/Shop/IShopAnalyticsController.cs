namespace Zorvane.Scripts.Managers;

/// <summary>Logs the visits to the shop and the purchases.</summary>
public interface IShopAnalyticsController : IInAppsAnalyticsDelegate
{
    /// <param name="displayedItemIds">The IDs of the displayed products, separated by commas.</param>
    void AddDataFromLiveOps(string displayedItemIds, string? configRef);
    void AddItemBeingPurchased(ShopItemWrapper item);

    /// <param name="loadingTime">In seconds.</param>
    void LogScreenShownEvent(ShopScreenIntent intent, float? loadingTime);
    void LogScreenClosedEvent(string closeReason);
    Event GetConnectionFailedPopupScreenShownEvent(string sourceScreenName, float? loadingTime);
    Event GetOfflinePopupScreenShownEvent(string sourceScreenName, float? loadingTime);
}
