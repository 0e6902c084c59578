namespace Corvantis.Notifications;

/// <summary>A predefined notification or category, with translated or fixed texts.</summary>
public sealed class NotificationDataAsset : Asset
{
    public string notificationId = "";
    public string defaultTitle = "";
    public string defaultSubtitle = "";
    public string defaultBody = "";

    // The translation keys of the texts. If a key is empty, the default text is used.
    public string titleLocalizationKey = "";
    public string subtitleLocalizationKey = "";
    public string bodyLocalizationKey = "";

    public string categoryIdentifier = "";
    public string channelName = "";
    public string channelDescription = "";
    public string largeIconId = "";
    public string smallIconId = "";
    public string intentData = "";
    public bool showBadge;
    public bool showInForeground = true;

    /// <summary>Returns the asset's data. Texts with a translation key are in the current language.</summary>
    public NotificationData GetInfo() => new()
    {
        NotificationId = notificationId,
        Title = GetText(titleLocalizationKey, defaultTitle),
        Subtitle = GetText(subtitleLocalizationKey, defaultSubtitle),
        Body = GetText(bodyLocalizationKey, defaultBody),
        CategoryIdentifier = categoryIdentifier,
        ChannelName = channelName,
        ChannelDescription = channelDescription,
        LargeIconId = largeIconId,
        SmallIconId = smallIconId,
        IntentData = intentData,
        ShowBadge = showBadge,
        ShowInForeground = showInForeground,
    };

    static string GetText(string term, string defaultText) =>
        string.IsNullOrWhiteSpace(term) ? defaultText : Localization.Translate(term);
}
