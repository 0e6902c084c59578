namespace Corvantis.Notifications;

/// <summary>What a notification shows, and what it hands back when the player opens it. Without texts it describes a category.</summary>
public readonly record struct NotificationData
{
    /// <summary>Names what was described beforehand, as a <see cref="NotificationDataAsset"/>.</summary>
    public string? NotificationId { get; init; }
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
    /// <summary>The category is important enough to be seen over the game.</summary>
    public bool ShowInForeground { get; init; }
    /// <summary>Handed back as it is.</summary>
    public string? IntentData { get; init; }
}
