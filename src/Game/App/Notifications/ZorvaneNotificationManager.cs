namespace Zorvane.Scripts.Managers;

/// <summary>Lets the game be heard while it is away, and does what a notification asks for when the player opens it.</summary>
public sealed class ZorvaneNotificationManager
{
    /// <summary>Each has a channel of its own in the settings of the system.</summary>
    public enum NotificationGroup { Journey = 0 }

    const string Source = ScreenNames.Notification;

    readonly NotificationScheduler notificationScheduler = new();
    readonly IPushNotifications pushNotifications;
    readonly ISettingsManager settings;
    readonly IAnalytics analytics;
    readonly SimpleStorageSavedValue<HashSet<string>> fingerprints = new("notifications_fingerprint", []);
    NotificationCallbackData? launch;
    bool isInitialized;

    public ZorvaneNotificationManager(IPushNotifications pushNotifications, ISettingsManager settings, IAnalytics analytics)
    {
        (this.pushNotifications, this.settings, this.analytics) = (pushNotifications, settings, analytics);
        notificationScheduler.AppLaunchFromPushDetected += OnLocalPushOpened;
        notificationScheduler.RuntimePushClickDetected += OnLocalPushOpened;
        var categories = Enum.GetNames<NotificationGroup>().Select(static group => InCategory(default, group));
        notificationScheduler.Init([.. categories], cancelAllNotificationsOnFocus: true);
        SDK.LifecycleHelper!.OnApplicationFocusEvent += OnFocus;
    }

    /// <summary>The player leaves: the time to schedule what may call him back. When he returns all of it is cancelled.</summary>
    public event Action? OnPushNotificationSchedule;

    /// <summary>From here on an opened notification is followed at once.</summary>
    public void Initialize()
    {
        isInitialized = true;
        pushNotifications.OnPushNotificationOpened += () => RunOnMainThread.Execute(() => ProcessPushNotification());
    }

    /// <summary>Runs the action of the notification that the game was opened from; false without one.</summary>
    public bool ProcessPendingPushOnAppStart() => (launch is not null && ProcessLocalPush(launch)) || ProcessPushNotification();

    /// <summary>Schedules a notification that says something, if the player wants any. The answer is null when none will come.</summary>
    /// <param name="intentData">What the notification asks for ("action"), and what the analytics are told.</param>
    /// <param name="fingerprintId">The analytics hear of each only once, however often it is scheduled again.</param>
    public IReadOnlyList<string>? CheckAndScheduleNotification(
        NotificationGroup group, NotificationData data, IReadOnlyDictionary<string, string> intentData, NotificationTimeData time,
        string fingerprintId)
    {
        data = InCategory(data, group.ToString()).SetNotificationData(intentData);
        var (what, when) = (JSON.Serialize(data), JSON.Serialize(time));
        if (string.IsNullOrEmpty(data.Title + data.Subtitle + data.Body))
        {
            ZorvaneLogger.LogError($"{what} has empty data, skipping", ZorvaneLogger.Context.Notifications);
            return null;
        }
        Tell($"Scheduling notification {what}, at {when}");
        if (!settings.GameOptions.Value.NotificationsEnable) return null;
        if (pushNotifications.PermissionStatus is not PermissionStatus.Authorized and var status)
        {
            Tell($"Abort scheduling notification cause not authorized {what}, at {when}, permission status = {status}");
            return null;
        }
        if (notificationScheduler.ScheduleNotification(data, time) is not { Count: > 0 } ids) return null;
        if (fingerprints.Value!.Add(fingerprintId))
        {
            analytics.LogPushNotificationScheduled(time.FireDate, NotificationInfoExtension.GetAnalyticsPayload(data.IntentData));
            fingerprints.Save();
        }
        Tell($"Successfully scheduled notification {what}, at {when}, id = {JSON.Serialize(ids)}");
        return ids;
    }

    static NotificationData InCategory(NotificationData data, string category) => data with
    {
        CategoryIdentifier = category, ChannelName = category, ChannelDescription = category, ShowInForeground = false, ShowBadge = true,
        LargeIconId = "ic_onesignal_large_icon_default", SmallIconId = "ic_stat_onesignal_default",
    };

    void OnFocus(bool focused)
    {
        if (focused || !isInitialized) return;
        Tell("ScheduleNotifications call");
        OnPushNotificationSchedule.SafeInvoke();
    }

    void OnLocalPushOpened(NotificationCallbackData callback)
    {
        if (isInitialized) ProcessLocalPush(callback);
        else launch = callback;
    }

    bool ProcessLocalPush(NotificationCallbackData callback)
    {
        Tell($"Process local push: {JSON.Serialize(callback)}");
        analytics.LogPushNotificationOpen(callback.GetAnalyticsPayload());
        return Run(callback.GetNotificationData().GetValueOrDefault("action"));
    }

    bool ProcessPushNotification() =>
        pushNotifications.PopPendingPushNotificationPayload() is { } payload && Run(payload.GetValueOrDefault("action") as string);

    static bool Run(string? action) =>
        ApplicationActionsManager.RunAction(ApplicationActionsManager.GetApplicationAction(action), Source);

    static void Tell(string what) => ZorvaneLogger.Log(what, ZorvaneLogger.Context.Notifications);
}
