using System.Globalization;

namespace Corvantis.Notifications;

/// <summary>
/// Schedules notifications with <see cref="NotificationCenter"/>, which stands in for a phone's notification service.
/// </summary>
/// <param name="localCategories">
/// The notification categories. Each gets a channel with the same id, through which the system shows its notifications.
/// </param>
public sealed class AndroidNotificationRegistrar(IReadOnlyList<NotificationData> localCategories)
    : INotificationRegistrar
{
    const string CategoriesKey = "LastRegisteredLocalPushNotificationsCategories";
    /// <summary>
    /// How long a notification that has arrived during the game stays on the screen, in seconds.
    /// </summary>
    const float AndroidPushVisibleTime = 7;

    readonly NotificationCenter center = NotificationCenter.Instance;
    NotificationStorage storage = new();
    bool hasUpdatedChannels;
    /// <summary>
    /// The last opened notification that has been reported. The system keeps returning it until another one is opened,
    /// but it is reported only once.
    /// </summary>
    PostedNotification? lastReported;
    /// <summary>The last notification that arrived while the game was running.</summary>
    PostedNotification? lastArrived;
    double lastArrivalTime;

    public event Action<NotificationCallbackData>? AppLaunchFromPushDetected;
    public event Action<string, IReadOnlyList<NotificationCallbackData>>? AppLaunchDeliveredDetected;
    public event Action<NotificationCallbackData>? RuntimePushClickDetected;
    public event Action<NotificationCallbackData>? RuntimePushDetected;
    /// <summary>Never raised, because there is no badge on the game's icon.</summary>
    public event Func<int, int>? BadgesCountUpdated { add { } remove { } }

    public void Initialize()
    {
        if (center.Permission == PermissionToPost.Allowed) UpdateChannels();
        storage = NotificationStorage.Load();
        center.Received += OnNotificationReceived;
        center.Opened += OnNotificationOpened;
    }

    public void Dispose()
    {
        center.Received -= OnNotificationReceived;
        center.Opened -= OnNotificationOpened;
        lastReported = null;
    }

    public IReadOnlyList<string>? RegisterNotification(NotificationData data, NotificationTimeData time)
    {
        if (center.Permission != PermissionToPost.Allowed) return null;
        if (!hasUpdatedChannels) UpdateChannels();

        var isRepeatedBySystem = time.TimesToShowCount == 0;
        if (isRepeatedBySystem) return [Send(data, time.FireDate, time.RepeatInterval)];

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

    /// <summary>Cancels a notification, including its repetitions.</summary>
    void Cancel(int id, string category)
    {
        center.Cancel(id);
        storage.RemoveNotification(id, category);
    }

    /// <summary>Schedules a notification and returns its id.</summary>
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
    void UpdateChannels()
    {
        hasUpdatedChannels = true;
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

    /// <summary>Reports the notification through which the player has opened the game, if there is a new one.</summary>
    void CheckAppLaunchFromPush()
    {
        if (center.LastOpened is not { } opened || lastReported?.Id == opened.Id) return;

        lastReported = opened;
        AppLaunchFromPushDetected.SafeInvoke(CreateCallbackData(opened));

        var isRepeating = opened.Every != default;
        if (!isRepeating) Cancel(opened.Id, opened.Channel);
    }

    /// <summary>
    /// Reports a notification that has arrived during the game, and cancels its repetitions. The player can still open
    /// it while it is on the screen.
    /// </summary>
    void OnNotificationReceived(PostedNotification notification)
    {
        RuntimePushDetected.SafeInvoke(CreateCallbackData(notification));
        Cancel(notification.Id, notification.Channel);
        lastArrived = notification;
        lastArrivalTime = Time.RealExact;
    }

    /// <summary>
    /// Reports a click on a notification that is still on the screen. Others are reported when the game regains focus.
    /// </summary>
    void OnNotificationOpened(PostedNotification notification)
    {
        var isOnScreen = lastArrived?.Id == notification.Id
            && Time.RealExact - lastArrivalTime <= AndroidPushVisibleTime;
        if (!isOnScreen) return;

        lastReported = notification;
        RuntimePushClickDetected.SafeInvoke(CreateCallbackData(notification));
    }

    static NotificationCallbackData CreateCallbackData(PostedNotification notification) =>
        new(Text(notification.Id), notification.Channel, notification.Content.IntentData);

    static string Text(int id) => id.ToString(CultureInfo.InvariantCulture);
}
