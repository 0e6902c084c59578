namespace Corvantis.Notifications;

/// <summary>Passes notifications to the system, and reports what happens to them.</summary>
public interface INotificationRegistrar : IDisposable
{
    /// <summary>Raised when the player has opened the game through a notification.</summary>
    event Action<NotificationCallbackData>? AppLaunchFromPushDetected;
    /// <summary>Raised with a category and those of its notifications that the system has shown.</summary>
    event Action<string, IReadOnlyList<NotificationCallbackData>>? AppLaunchDeliveredDetected;
    /// <summary>Raised when the player opens a notification that arrived while the game was running.</summary>
    event Action<NotificationCallbackData>? RuntimePushClickDetected;
    event Action<NotificationCallbackData>? RuntimePushDetected;
    /// <summary>Calculates the new badge number of the game's icon from the current one, on systems that have badges.</summary>
    event Func<int, int>? BadgesCountUpdated;

    void Initialize();
    /// <summary>Schedules a notification. Returns the ids of what will be shown, or null if nothing will.</summary>
    IReadOnlyList<string>? RegisterNotification(NotificationData data, NotificationTimeData time);
    void CancelNotification(string id, string category);
    void CancelAllNotifications();
    /// <summary>Cancels all notifications of a category.</summary>
    void ResetCategory(string category);
    /// <summary>Returns whether notifications may be scheduled.</summary>
    Task<bool> RequestAuthorization();
    /// <param name="categoryToCheck">The category for which to report what was shown while the player was away; null for none.</param>
    void OnApplicationFocused(bool focused, string? categoryToCheck);
    void CheckAppLaunchDelivered(string category);
}
