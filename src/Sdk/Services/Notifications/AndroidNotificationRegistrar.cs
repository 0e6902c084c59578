using System.Globalization;

namespace Corvantis.Notifications;

/// <summary>
/// Schedules notifications with <see cref="NotificationCenter"/>, which stands in for a phone's notification service.
/// </summary>
/// <param name="localCategories">The notification categories, each of which gets its own channel.</param>
public sealed class AndroidNotificationRegistrar(IReadOnlyList<NotificationData> localCategories)
    : INotificationRegistrar
{
    const string CategoriesKey = "LastRegisteredLocalPushNotificationsCategories";
    /// <summary>How long to wait for a click on a new notification, in seconds.</summary>
    const float AndroidPushVisibleTime = 7;
    /// <summary>How often to check for the click, in seconds.</summary>
    const float ClickCheckInterval = 0.1f;

    readonly NotificationCenter center = NotificationCenter.Instance;
    NotificationStorage storage = new();
    bool channelsChecked;
    /// <summary>
    /// The opened notification reported last. The system keeps returning it until another one is opened, but it is
    /// reported only once.
    /// </summary>
    PostedNotification? lastReported;
    int? watchedId;

    public event Action<NotificationCallbackData>? AppLaunchFromPushDetected;
    public event Action<string, IReadOnlyList<NotificationCallbackData>>? AppLaunchDeliveredDetected;
    public event Action<NotificationCallbackData>? RuntimePushClickDetected;
    public event Action<NotificationCallbackData>? RuntimePushDetected;
    /// <summary>Never raised, because there is no badge on the game's icon.</summary>
    public event Func<int, int>? BadgesCountUpdated { add { } remove { } }

    public void Initialize()
    {
        if (center.Permission == PermissionToPost.Allowed) CheckChannels();
        storage = NotificationStorage.Load();
        center.Received += OnNotificationReceived;
    }

    public void Dispose()
    {
        center.Received -= OnNotificationReceived;
        lastReported = null;
    }

    public IReadOnlyList<string>? RegisterNotification(NotificationData data, NotificationTimeData time)
    {
        if (center.Permission != PermissionToPost.Allowed) return null;
        if (!channelsChecked) CheckChannels();
        if (time.TimesToShowCount == 0) return [Send(data, time.FireDate, time.RepeatInterval)];

        var ids = new string[time.TimesToShowCount];
        for (var i = 0; i < ids.Length; i++)
        {
            ids[i] = Send(data, time.FireDate + i * time.RepeatInterval, repeatInterval: default);
        }
        return ids;
    }

    public void CancelNotification(string id, string category) =>
        Cancel(int.Parse(id, CultureInfo.InvariantCulture), category);

    public void CancelAllNotifications()
    {
        center.CancelAll();
        storage.Clear();
    }

    public void ResetCategory(string category)
    {
        var notifications = storage.GetChannelNotifications(category).ToArray();
        foreach (var notification in notifications) Cancel(notification.id, category);
    }

    /// <summary>Always returns true, because <see cref="IPushNotifications"/> requests the permission.</summary>
    public Task<bool> RequestAuthorization() => Task.FromResult(true);

    public void OnApplicationFocused(bool focused, string? categoryToCheck)
    {
        if (!focused) return;

        CheckAppLaunchFromPush();
        if (categoryToCheck is not null) CheckAppLaunchDelivered(categoryToCheck);
    }

    public void CheckAppLaunchDelivered(string category)
    {
        var delivered =
            from notification in storage.GetChannelNotifications(category)
            where center.IsDelivered(notification.id)
            select new NotificationCallbackData(Text(notification.id), notification.channelId, notification.data);
        AppLaunchDeliveredDetected.SafeInvoke(category, [.. delivered]);
    }

    void Cancel(int id, string category)
    {
        center.Cancel(id);
        storage.RemoveNotification(id, category);
    }

    string Send(NotificationData data, DateTime fireDate, TimeSpan repeatInterval)
    {
        var id = NotificationUtils.GetRandomNotificationId();
        center.Send(new(id, data, fireDate, repeatInterval));
        storage.AddNotification(id, data.CategoryIdentifier!, data.IntentData);
        return Text(id);
    }

    /// <summary>
    /// Creates a channel for every category, and deletes the channels of categories that have been removed. On first
    /// use, the earlier categories are unknown, so all other channels are deleted. Does nothing if there are no
    /// categories.
    /// </summary>
    void CheckChannels()
    {
        channelsChecked = true;
        if (localCategories is []) return;

        var categoryIds = localCategories.Select(static category => category.CategoryIdentifier!).ToArray();
        var savedIds = PrefsEx.GetObject<string[]>(CategoriesKey, null);
        var previousIds = savedIds is { Length: > 0 }
            ? savedIds
            : center.Channels.Select(static channel => channel.Id);
        var removedIds = previousIds.Except(categoryIds).ToArray();
        foreach (var id in removedIds) center.DeleteChannel(id);

        foreach (var category in localCategories)
        {
            var id = category.CategoryIdentifier!;
            var hasChannel = center.Channels.Any(channel => channel.Id == id);
            if (hasChannel) continue;

            center.RegisterChannel(
                new(id, category.ChannelName, category.ChannelDescription, category.ShowInForeground));
        }

        PrefsEx.SetObject(CategoriesKey, categoryIds);
        Prefs.SaveSoon();
    }

    void CheckAppLaunchFromPush()
    {
        if (center.LastOpened is not { } opened) return;

        watchedId = null;
        if (lastReported?.Id == opened.Id) return;

        lastReported = opened;
        AppLaunchFromPushDetected.SafeInvoke(Describe(opened));
        if (opened.Every == default) Cancel(opened.Id, opened.Channel);
    }

    void OnNotificationReceived(PostedNotification notification)
    {
        RuntimePushDetected.SafeInvoke(Describe(notification));
        Cancel(notification.Id, notification.Channel);
        if (watchedId is null) TaskExtensions.RunTask(() => DetectClick(notification.Id));
    }

    /// <summary>
    /// Waits for a click on a new notification, until the time is up or <see cref="watchedId"/> changes.
    /// </summary>
    async Task DetectClick(int id)
    {
        watchedId = id;
        var timeLeft = AndroidPushVisibleTime;
        while (watchedId == id)
        {
            if (center.LastOpened is { } opened && opened.Id == id)
            {
                watchedId = null;
                lastReported = opened;
                RuntimePushClickDetected.SafeInvoke(Describe(opened));
                return;
            }
            if (timeLeft <= 0)
            {
                watchedId = null;
                return;
            }

            await Time.DelaySeconds(ClickCheckInterval);
            timeLeft -= ClickCheckInterval;
        }
    }

    static NotificationCallbackData Describe(PostedNotification notification) =>
        new(Text(notification.Id), notification.Channel, notification.Content.IntentData);

    static string Text(int id) => id.ToString(CultureInfo.InvariantCulture);
}
