namespace Corvantis.Notifications;

/// <summary>Schedules notifications with the system, and reports when they are shown or opened.</summary>
public interface INotificationRegistrar : IDisposable
{
    /// <summary>Raised when the player has opened the game through a notification.</summary>
    event Action<NotificationCallbackData>? AppLaunchFromPushDetected;
    /// <summary>Raised with a category and the notifications in it that the system has shown.</summary>
    event Action<string, IReadOnlyList<NotificationCallbackData>>? AppLaunchDeliveredDetected;
    /// <summary>Raised when the player opens a notification that has just arrived in the running game.</summary>
    event Action<NotificationCallbackData>? RuntimePushClickDetected;
    event Action<NotificationCallbackData>? RuntimePushDetected;
    /// <summary>
    /// Raised to calculate the new badge number for the game's icon from the current one. Not raised on systems without
    /// badges.
    /// </summary>
    event Func<int, int>? BadgesCountUpdated;

    void Initialize();
    /// <summary>
    /// Schedules a notification. Returns the ids under which it was scheduled, or null if nothing was scheduled.
    /// </summary>
    IReadOnlyList<string>? RegisterNotification(NotificationData data, NotificationTimeData time);
    void CancelNotification(string id, string category);
    void CancelAllNotifications();
    /// <summary>Cancels all notifications of a category.</summary>
    void ResetCategory(string category);
    /// <summary>
    /// Requests permission to show notifications, if that is the registrar's task. Returns false if the player refuses.
    /// </summary>
    Task<bool> RequestAuthorization();
    /// <param name="categoryToCheck">The category whose delivered notifications are reported; null for none.</param>
    void OnApplicationFocused(bool focused, string? categoryToCheck);
    void CheckAppLaunchDelivered(string category);
}
