namespace Corvantis.Notifications;

/// <summary>When a notification is shown.</summary>
public readonly record struct NotificationTimeData
{
    /// <summary>Shows the notification once or several times, each as a separate notification.</summary>
    public NotificationTimeData(DateTime fireDate, int timesToShowCount = 1, TimeSpan repeatInterval = default) =>
        (FireDate, TimesToShowCount, RepeatInterval) = (fireDate, Math.Max(1, timesToShowCount), repeatInterval);

    /// <summary>Schedules one notification that the system repeats, unless the interval is zero.</summary>
    public NotificationTimeData(DateTime fireDate, TimeSpan repeatInterval) => (FireDate, RepeatInterval) = (fireDate, repeatInterval);

    /// <summary>The first time it is shown, in the player's local time.</summary>
    public DateTime FireDate { get; }
    public TimeSpan RepeatInterval { get; }
    /// <summary>0 if the system repeats the notification.</summary>
    public int TimesToShowCount { get; }
}
