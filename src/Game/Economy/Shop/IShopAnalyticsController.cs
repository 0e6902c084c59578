namespace Zorvane.Scripts.Managers;

/// <summary>Reports the visits to the shop and what is bought there.</summary>
public interface IShopAnalyticsController : IInAppsAnalyticsDelegate
{
    /// <param name="displayedItemIds">The products on the screen, separated by commas.</param>
    void AddDataFromLiveOps(string displayedItemIds, string? configRef);
    void AddItemBeingPurchased(ShopItemWrapper item);

    /// <param name="loadingTime">In seconds.</param>
    void LogScreenShownEvent(ShopScreenIntent intent, float? loadingTime);
    void LogScreenClosedEvent(string closeReason);
    Event GetConnectionFailedPopupScreenShownEvent(string sourceScreenName, float? loadingTime);
    Event GetOfflinePopupScreenShownEvent(string sourceScreenName, float? loadingTime);
}
