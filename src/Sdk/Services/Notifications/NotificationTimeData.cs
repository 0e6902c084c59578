namespace Corvantis.Notifications;

/// <summary>Specifies when and how often a notification is shown.</summary>
public readonly record struct NotificationTimeData
{
    /// <summary>
    /// For a notification that is shown a fixed number of times. Each time is scheduled as a separate notification.
    /// </summary>
    public NotificationTimeData(DateTime fireDate, int timesToShowCount = 1, TimeSpan repeatInterval = default)
    {
        FireDate = fireDate;
        TimesToShowCount = Math.Max(1, timesToShowCount);
        RepeatInterval = repeatInterval;
    }

    /// <summary>
    /// For a notification that the system repeats at the given interval, or shows only once if the interval is zero.
    /// </summary>
    public NotificationTimeData(DateTime fireDate, TimeSpan repeatInterval)
    {
        FireDate = fireDate;
        RepeatInterval = repeatInterval;
    }

    /// <summary>When the notification is first shown, in the player's local time.</summary>
    public DateTime FireDate { get; }
    public TimeSpan RepeatInterval { get; }
    /// <summary>
    /// The number of separate notifications to schedule; 0 for a single one that the system can repeat.
    /// </summary>
    public int TimesToShowCount { get; }
}
