namespace Corvantis.Notifications;

/// <summary>Schedules notifications, and reports when they arrive or are opened.</summary>
public sealed class NotificationScheduler
{
    readonly NotificationDataValidator dataValidator = new();
    INotificationRegistrar? registrar;
    bool cancelAllNotificationsOnFocus;

    /// <summary>
    /// Raised when the player has opened the game through a notification. Subscribe before calling <see cref="Init"/>,
    /// which already reports the notification that launched the game.
    /// </summary>
    public event Action<NotificationCallbackData>? AppLaunchFromPushDetected;
    public event Action<string, IReadOnlyList<NotificationCallbackData>>? AppLaunchDeliveredDetected;
    public event Action<NotificationCallbackData>? RuntimePushClickDetected;
    public event Action<NotificationCallbackData>? RuntimePushDetected;

    public INotificationRegistrar NotificationRegistrar => registrar
        ?? throw new InvalidOperationException("The notification scheduler has not been initialised, call Init first");

    /// <param name="categories">The categories, each of which gets its own channel in the system's settings.</param>
    /// <param name="cancelAllNotificationsOnFocus">
    /// Whether to cancel all notifications now and when the player returns to the game.
    /// </param>
    public void Init(IReadOnlyList<NotificationData> categories, bool cancelAllNotificationsOnFocus)
    {
        registrar = new AndroidNotificationRegistrar(categories);
        this.cancelAllNotificationsOnFocus = cancelAllNotificationsOnFocus;
        SDK.LifecycleHelper!.OnApplicationFocusEvent += OnApplicationFocus;

        registrar.AppLaunchFromPushDetected += notification => AppLaunchFromPushDetected.SafeInvoke(notification);
        registrar.AppLaunchDeliveredDetected +=
            (category, shown) => AppLaunchDeliveredDetected?.Invoke(category, shown);
        registrar.RuntimePushClickDetected += notification => RuntimePushClickDetected.SafeInvoke(notification);
        registrar.RuntimePushDetected += notification => RuntimePushDetected.SafeInvoke(notification);

        dataValidator.AddRule(new CategoryNotificationDataValidator());
        dataValidator.AddRule(new FireTimeNotificationDataValidator());

        registrar.Initialize();
        OnApplicationFocus(true);
    }

    /// <summary>
    /// Schedules a notification and returns the ids under which it was scheduled. Returns null if the category or the
    /// permission is missing, or if the time has passed.
    /// </summary>
    public IReadOnlyList<string>? ScheduleNotification(NotificationData data, NotificationTimeData time) =>
        dataValidator.IsValid(data, time) ? NotificationRegistrar.RegisterNotification(data, time) : null;

    public void CancelNotification(string id, string category) =>
        NotificationRegistrar.CancelNotification(id, category);

    public void CancelNotificationsByCategory(string category) => NotificationRegistrar.ResetCategory(category);
    public Task<bool> RequestAuthorization() => NotificationRegistrar.RequestAuthorization();

    /// <param name="count">Calculates the new badge number on the game's icon from the current one.</param>
    public void UpdateBadgesCount(Func<int, int> count) => NotificationRegistrar.BadgesCountUpdated += count;

    void OnApplicationFocus(bool focused)
    {
        NotificationRegistrar.OnApplicationFocused(focused, categoryToCheck: null);
        if (focused && cancelAllNotificationsOnFocus) NotificationRegistrar.CancelAllNotifications();
    }
}
