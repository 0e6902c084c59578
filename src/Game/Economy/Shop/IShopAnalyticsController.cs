namespace Zorvane.Scripts.Managers;

/// <summary>Logs shop visits and purchases.</summary>
public interface IShopAnalyticsController : IInAppsAnalyticsDelegate
{
    /// <param name="displayedItemIds">The comma-separated IDs of the displayed products.</param>
    void AddDataFromLiveOps(string displayedItemIds, string? configRef);
    void AddItemBeingPurchased(ShopItemWrapper item);

    /// <param name="loadingTime">
    /// How long the shop took to load, in seconds, or null if the device was offline in the meantime.
    /// </param>
    void LogScreenShownEvent(ShopScreenIntent intent, float? loadingTime);
    void LogScreenClosedEvent(string closeReason);
    Event GetConnectionFailedPopupScreenShownEvent(string sourceScreenName, float? loadingTime);
    Event GetOfflinePopupScreenShownEvent(string sourceScreenName, float? loadingTime);
}
