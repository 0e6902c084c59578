namespace Zorvane.Scripts.Managers;

/// <summary>
/// Schedules local notifications, and runs the actions of local and push notifications that the player opens.
/// </summary>
public sealed class ZorvaneNotificationManager
{
    /// <summary>Groups of notifications, each with its own notification channel.</summary>
    public enum NotificationGroup { Journey = 0 }

    const string Source = ScreenNames.Notification;

    readonly NotificationScheduler notificationScheduler = new();
    readonly IPushNotifications pushNotifications;
    readonly ISettingsManager settings;
    readonly IAnalytics analytics;
    readonly SimpleStorageSavedValue<HashSet<string>> fingerprints = new("notifications_fingerprint", []);

    NotificationCallbackData? launch;
    bool isInitialized;

    public ZorvaneNotificationManager(
        IPushNotifications pushNotifications, ISettingsManager settings, IAnalytics analytics)
    {
        this.pushNotifications = pushNotifications;
        this.settings = settings;
        this.analytics = analytics;

        notificationScheduler.AppLaunchFromPushDetected += OnLocalPushOpened;
        notificationScheduler.RuntimePushClickDetected += OnLocalPushOpened;
        var categories = Enum.GetNames<NotificationGroup>().Select(static group => WithCategory(default, group));
        notificationScheduler.Init([.. categories], cancelAllNotificationsOnFocus: true);
        SDK.LifecycleHelper!.OnApplicationFocusEvent += OnFocus;
    }

    /// <summary>
    /// Raised when the app loses focus after <see cref="Initialize"/> has been called, so that features can schedule
    /// notifications. These are all cancelled when the player returns.
    /// </summary>
    public event Action? OnPushNotificationSchedule;

    /// <summary>
    /// Starts running the actions of notifications as soon as they are opened. Notifications opened before this call
    /// remain pending.
    /// </summary>
    public void Initialize()
    {
        isInitialized = true;
        pushNotifications.OnPushNotificationOpened += () => RunOnMainThread.Execute(() => ProcessPushNotification());
    }

    /// <summary>
    /// Runs the action of the notification that launched the game. Returns false if no action was run.
    /// </summary>
    public bool ProcessPendingPushOnAppStart()
    {
        if (launch is not null && ProcessLocalPush(launch)) return true;
        return ProcessPushNotification();
    }

    /// <summary>
    /// Schedules a notification and returns its IDs. Returns null if it has no text, notifications are disabled or
    /// scheduling fails.
    /// </summary>
    /// <param name="intentData">
    /// The action to run when the notification is opened ("action"), and data for analytics.
    /// </param>
    /// <param name="fingerprintId">
    /// Identifies the notification, so that analytics records its scheduling only once.
    /// </param>
    public IReadOnlyList<string>? CheckAndScheduleNotification(
        NotificationGroup group,
        NotificationData data,
        IReadOnlyDictionary<string, string> intentData,
        NotificationTimeData time,
        string fingerprintId)
    {
        data = WithCategory(data, group.ToString()).SetNotificationData(intentData);
        var notification = JSON.Serialize(data);
        var schedule = JSON.Serialize(time);
        if (string.IsNullOrEmpty(data.Title + data.Subtitle + data.Body))
        {
            ZorvaneLogger.LogError($"{notification} has empty data, skipping", ZorvaneLogger.Context.Notifications);
            return null;
        }

        Log($"Scheduling notification {notification}, at {schedule}");
        if (!settings.GameOptions.Value.NotificationsEnable) return null;

        var permission = pushNotifications.PermissionStatus;
        if (permission != PermissionStatus.Authorized)
        {
            Log($"Abort scheduling notification cause not authorized {notification}, at {schedule}, "
                + $"permission status = {permission}");
            return null;
        }

        var ids = notificationScheduler.ScheduleNotification(data, time);
        if (ids is not { Count: > 0 }) return null;

        LogScheduledOnce(fingerprintId, data, time);
        Log($"Successfully scheduled notification {notification}, at {schedule}, id = {JSON.Serialize(ids)}");
        return ids;
    }

    /// <summary>Logs to analytics that a notification is scheduled, unless it has been logged before.</summary>
    void LogScheduledOnce(string fingerprintId, NotificationData data, NotificationTimeData time)
    {
        var isNew = fingerprints.Value!.Add(fingerprintId);
        if (!isNew) return;

        var payload = NotificationInfoExtension.GetAnalyticsPayload(data.IntentData);
        analytics.LogPushNotificationScheduled(time.FireDate, payload);
        fingerprints.Save();
    }

    static NotificationData WithCategory(NotificationData data, string category) => data with
    {
        CategoryIdentifier = category,
        ChannelName = category,
        ChannelDescription = category,
        ShowInForeground = false,
        ShowBadge = true,
        LargeIconId = "ic_onesignal_large_icon_default",
        SmallIconId = "ic_stat_onesignal_default",
    };

    void OnFocus(bool focused)
    {
        if (focused || !isInitialized) return;

        Log("ScheduleNotifications call");
        OnPushNotificationSchedule.SafeInvoke();
    }

    void OnLocalPushOpened(NotificationCallbackData callback)
    {
        if (isInitialized) ProcessLocalPush(callback);
        else launch = callback;
    }

    bool ProcessLocalPush(NotificationCallbackData callback)
    {
        Log($"Process local push: {JSON.Serialize(callback)}");
        analytics.LogPushNotificationOpen(callback.GetAnalyticsPayload());
        return Run(callback.GetNotificationData().GetValueOrDefault("action"));
    }

    bool ProcessPushNotification()
    {
        var payload = pushNotifications.PopPendingPushNotificationPayload();
        return payload is not null && Run(payload.GetValueOrDefault("action") as string);
    }

    static bool Run(string? actionName)
    {
        var action = ApplicationActionsManager.GetApplicationAction(actionName);
        return ApplicationActionsManager.RunAction(action, Source);
    }

    static void Log(string message) => ZorvaneLogger.Log(message, ZorvaneLogger.Context.Notifications);
}
