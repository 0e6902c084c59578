namespace Corvantis.Notifications;

/// <summary>What a notification shows, and what it hands back when the player opens it.</summary>
public readonly record struct NotificationData
{
    public string? Title { get; init; }
    public string? Subtitle { get; init; }
    public string? Body { get; init; }
    public string? BigPicturePath { get; init; }
    /// <summary>Notifications of one category share its channel in the settings of the system.</summary>
    public string? CategoryIdentifier { get; init; }
    public string? ChannelName { get; init; }
    public string? ChannelDescription { get; init; }
    public string? LargeIconId { get; init; }
    public string? SmallIconId { get; init; }
    public bool ShowBadge { get; init; }
    public bool ShowInForeground { get; init; }
    /// <summary>Handed back as it is.</summary>
    public string? IntentData { get; init; }
}

/// <summary>When a notification is shown: once or a few times, an interval apart.</summary>
/// <param name="FireDate">The first time, on the player's clock.</param>
public readonly record struct NotificationTimeData(DateTime FireDate, int TimesToShowCount = 1, TimeSpan RepeatInterval = default);

/// <summary>A notification that the player opened.</summary>
/// <param name="data">What it was scheduled with.</param>
/// <param name="userInfo">What else the system knows of it.</param>
public sealed record NotificationCallbackData(
    string id, string? categoryId, string? data, IReadOnlyDictionary<string, string>? userInfo = null);
