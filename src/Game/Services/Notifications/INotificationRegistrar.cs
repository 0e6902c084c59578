namespace Corvantis.Notifications;

/// <summary>The part of the system that shows notifications while the game is away.</summary>
public interface INotificationRegistrar
{
    /// <summary>The player came into the game through a notification.</summary>
    event Action<NotificationCallbackData>? AppLaunchFromPushDetected;

    /// <summary>Looks for the notification that the game was started from, if there is one.</summary>
    void Initialize();
    /// <summary>The ids of what will be shown; null when nothing will.</summary>
    IReadOnlyList<string>? RegisterNotification(NotificationData data, NotificationTimeData time);
    void CancelAllNotifications();
}

/// <summary>Stands in for the system: it shows nothing, and the log tells what it was asked for.</summary>
public sealed class MockNotificationRegistrar : INotificationRegistrar
{
    public event Action<NotificationCallbackData>? AppLaunchFromPushDetected { add { } remove { } }

    public void Initialize() { }

    public IReadOnlyList<string>? RegisterNotification(NotificationData data, NotificationTimeData time)
    {
        Logger.Log($"Schedule notification {data.CategoryIdentifier} at {time.FireDate:T}");
        return null;
    }

    public void CancelAllNotifications() { }
}
