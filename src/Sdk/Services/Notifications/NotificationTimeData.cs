namespace Corvantis.Notifications;

/// <summary>When a notification is shown.</summary>
public readonly record struct NotificationTimeData
{
    /// <summary>Once or a few times, each as a notification of its own.</summary>
    public NotificationTimeData(DateTime fireDate, int timesToShowCount = 1, TimeSpan repeatInterval = default) =>
        (FireDate, TimesToShowCount, RepeatInterval) = (fireDate, Math.Max(1, timesToShowCount), repeatInterval);

    /// <summary>One notification, which the system repeats; an interval of zero does not.</summary>
    public NotificationTimeData(DateTime fireDate, TimeSpan repeatInterval) => (FireDate, RepeatInterval) = (fireDate, repeatInterval);

    /// <summary>The first time, on the player's clock.</summary>
    public DateTime FireDate { get; }
    public TimeSpan RepeatInterval { get; }
    /// <summary>0 when the system repeats it.</summary>
    public int TimesToShowCount { get; }
}
