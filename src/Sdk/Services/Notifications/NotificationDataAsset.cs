namespace Corvantis.Notifications;

/// <summary>Describes a notification or a category beforehand, in the game's own texts or in words that are always the same.</summary>
public sealed class NotificationDataAsset : Asset
{
    public string notificationId = "", defaultTitle = "", defaultSubtitle = "", defaultBody = "";
    /// <summary>The terms of the texts. Where there is none, the default is said.</summary>
    public string titleLocalizationKey = "", subtitleLocalizationKey = "", bodyLocalizationKey = "";
    public string categoryIdentifier = "", channelName = "", channelDescription = "", largeIconId = "", smallIconId = "", intentData = "";
    public bool showBadge, showInForeground = true;

    /// <summary>In the language that the player has now.</summary>
    public NotificationData GetInfo() => new()
    {
        NotificationId = notificationId,
        Title = Say(titleLocalizationKey, defaultTitle),
        Subtitle = Say(subtitleLocalizationKey, defaultSubtitle),
        Body = Say(bodyLocalizationKey, defaultBody),
        CategoryIdentifier = categoryIdentifier, ChannelName = channelName, ChannelDescription = channelDescription,
        LargeIconId = largeIconId, SmallIconId = smallIconId, IntentData = intentData,
        ShowBadge = showBadge, ShowInForeground = showInForeground,
    };

    static string Say(string term, string otherwise) => string.IsNullOrWhiteSpace(term) ? otherwise : Localization.Translate(term);
}
