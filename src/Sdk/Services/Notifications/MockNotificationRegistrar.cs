/*
 * Implements the registrar without a notification system: requests to schedule or cancel only
 * write a log line, and no notification is stored. Initialize raises the events by itself, so
 * handlers must be subscribed before it is called and must cope with null arguments. Focus changes
 * and delivery checks do nothing.
 */
namespace Corvantis.Notifications;

/// <summary>Logs notifications instead of scheduling them.</summary>
public sealed class MockNotificationRegistrar : INotificationRegistrar
{
    public event Action<NotificationCallbackData>? AppLaunchFromPushDetected;
    public event Action<string, IReadOnlyList<NotificationCallbackData>>? AppLaunchDeliveredDetected;
    public event Action<NotificationCallbackData>? RuntimePushClickDetected;
    public event Action<NotificationCallbackData>? RuntimePushDetected;
    /// <summary>
    /// The empty accessors discard handlers, so subscribing is allowed but has no effect.
    /// </summary>
    public event Func<int, int>? BadgesCountUpdated { add { } remove { } }

    /// <summary>
    /// Raises all events except <see cref="BadgesCountUpdated"/> once, with null instead of notifications.
    /// </summary>
    public void Initialize()
    {
        AppLaunchFromPushDetected?.Invoke(null!);
        // The category is an empty string, but the list itself is null, not empty.
        AppLaunchDeliveredDetected?.Invoke("", null!);
        RuntimePushClickDetected?.Invoke(null!);
        RuntimePushDetected?.Invoke(null!);
    }

    public IReadOnlyList<string>? RegisterNotification(NotificationData data, NotificationTimeData time)
    {
        // The T format logs only the time of day, without the date.
        Logger.Log($"Schedule notification {data.CategoryIdentifier} at {time.FireDate:T}");
        // Null tells the caller that nothing was scheduled, so there are no ids to cancel later.
        return null;
    }

    public void CancelNotification(string id, string category) => Logger.Log($"Cancel notification {category}");
    public void CancelAllNotifications() => Logger.Log("Cancel all notifications");
    public void ResetCategory(string category) => Logger.Log($"Clear category {category}");
    public Task<bool> RequestAuthorization() => Task.FromResult(true);
    public void OnApplicationFocused(bool focused, string? categoryToCheck) { }
    public void CheckAppLaunchDelivered(string category) { }
    public void Dispose() { }
}
