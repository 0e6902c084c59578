namespace Corvantis.Notifications;

/// <summary>A predefined notification or category, with translated or fixed texts.</summary>
public sealed class NotificationDataAsset : Asset
{
    public string notificationId = "", defaultTitle = "", defaultSubtitle = "", defaultBody = "";
    /// <summary>The translation keys of the texts. If a key is empty, the default text is used.</summary>
    public string titleLocalizationKey = "", subtitleLocalizationKey = "", bodyLocalizationKey = "";
    public string categoryIdentifier = "", channelName = "", channelDescription = "", largeIconId = "", smallIconId = "", intentData = "";
    public bool showBadge, showInForeground = true;

    /// <summary>Returns the asset's data. Texts with a translation key are in the current language.</summary>
    public NotificationData GetInfo() => new()
    {
        NotificationId = notificationId,
        Title = GetText(titleLocalizationKey, defaultTitle),
        Subtitle = GetText(subtitleLocalizationKey, defaultSubtitle),
        Body = GetText(bodyLocalizationKey, defaultBody),
        CategoryIdentifier = categoryIdentifier, ChannelName = channelName, ChannelDescription = channelDescription,
        LargeIconId = largeIconId, SmallIconId = smallIconId, IntentData = intentData,
        ShowBadge = showBadge, ShowInForeground = showInForeground,
    };

    static string GetText(string term, string defaultText) => string.IsNullOrWhiteSpace(term) ? defaultText : Localization.Translate(term);
}
