namespace Corvantis.Notifications;

/// <summary>Hands notifications to the system, and notices what becomes of them.</summary>
public interface INotificationRegistrar : IDisposable
{
    /// <summary>The player came into the game through a notification.</summary>
    event Action<NotificationCallbackData>? AppLaunchFromPushDetected;
    /// <summary>Tells which notifications of a category the system has shown.</summary>
    event Action<string, IReadOnlyList<NotificationCallbackData>>? AppLaunchDeliveredDetected;
    /// <summary>The player opened a notification that had come while the game ran.</summary>
    event Action<NotificationCallbackData>? RuntimePushClickDetected;
    event Action<NotificationCallbackData>? RuntimePushDetected;
    /// <summary>Turns the number on the icon of the game into the new one, on systems that show one there.</summary>
    event Func<int, int>? BadgesCountUpdated;

    void Initialize();
    /// <summary>The ids of what will be shown; null when nothing will.</summary>
    IReadOnlyList<string>? RegisterNotification(NotificationData data, NotificationTimeData time);
    void CancelNotification(string id, string category);
    void CancelAllNotifications();
    /// <summary>Cancels the notifications of a category.</summary>
    void ResetCategory(string category);
    /// <summary>Whether notifications may be scheduled.</summary>
    Task<bool> RequestAuthorization();
    /// <param name="categoryToCheck">The category of which to tell what was shown while the player was away.</param>
    void OnApplicationFocused(bool focused, string? categoryToCheck);
    void CheckAppLaunchDelivered(string category);
}
