namespace Corvantis.Notifications;

/// <summary>
/// The content of a notification, and the data returned when the player opens it. Can also describe a category of
/// notifications.
/// </summary>
public readonly record struct NotificationData
{
    /// <summary>The id of the <see cref="NotificationDataAsset"/> that defines the notification, if any.</summary>
    public string? NotificationId { get; init; }
    public string? Title { get; init; }
    public string? Subtitle { get; init; }
    public string? Body { get; init; }
    public string? BigPicturePath { get; init; }
    /// <summary>The notification's category. Each category has its own channel in the system's settings.</summary>
    public string? CategoryIdentifier { get; init; }
    public string? ChannelName { get; init; }
    public string? ChannelDescription { get; init; }
    public string? LargeIconId { get; init; }
    public string? SmallIconId { get; init; }
    public bool ShowBadge { get; init; }
    /// <summary>Whether notifications of this category are also shown over the game.</summary>
    public bool ShowInForeground { get; init; }
    /// <summary>Custom data that is returned unchanged when the player opens the notification.</summary>
    public string? IntentData { get; init; }
}
