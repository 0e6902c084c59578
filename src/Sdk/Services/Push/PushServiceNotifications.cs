namespace Corvantis.Push;

/// <summary>
/// Starts the push service, but only if the player allows notifications. Also manages the player's tags on that
/// service: names with values, which can be used to select the recipients of a message.
/// </summary>
public sealed class PushServiceNotifications : IPushNotifications
{
    const string Tag = "[QRVSDK][PushNotifications]";
    const string TagsKey = "QRV_OneSignal_Tags";
    const string ServerTagsKey = "QRV_OneSignal_GameServerTags";
    const string EnabledKey = "QRV_PushNotifications_RemotePushNotificationsEnabled";

    readonly TaskCompletionSource started = new();
    readonly TaskCompletionSource tagsSynced = new();
    readonly PushService service = new();
    IPushNotificationsPermissions permissions = null!;
    PushServiceConfig config = null!;
    /// <summary>The player's tags, as saved on this device.</summary>
    Dictionary<string, string> customTags = [];
    /// <summary>The payload of the last opened notification, until the game fetches it.</summary>
    IReadOnlyDictionary<string, object?>? pendingPayload;

    public event Action? OnPushNotificationOpened;
    public event Action? OnPushNotificationReceived;
    public event Action<PermissionStatus>? OnPermissionStatusChanged;

    public string? PushToken => IsStarted ? service.Token : null;
    /// <summary>Identifies this install's subscription, not the player; null until the service has started.</summary>
    public string? UserId => IsStarted ? service.SubscriptionId : null;
    public PermissionStatus PermissionStatus => permissions.PermissionStatus;
    public IPushNotificationsAnalyticsDelegate AnalyticsDelegate { get; set; } = new PushServiceAnalyticsDelegate();

    bool IsStarted => started.Task.IsCompleted;

    public void Init()
    {
        permissions = PushNotificationsPermissionsFactory.Create();
        permissions.PermissionStatusChanged += ReportPermission;
        permissions.Init();

        if (Resources.Load<PushServiceConfig>("OneSignalConfig") is not { } loadedConfig)
        {
            Logger.LogError($"{Tag} Failed to load OneSignalConfig");
            return;
        }

        config = loadedConfig;
        if (config.askPermissionOnStart) TaskExtensions.RunTask(AskForPermissionAfterDelay);

        Logger.Log($"{Tag} Permission status is {PermissionStatus}");
        if (PermissionStatus == PermissionStatus.Authorized) TaskExtensions.RunTask(Start);
        else permissions.PermissionStatusChanged += StartWhenAuthorized;
    }

    /// <summary>Calls back once the service has started, or immediately if it already has.</summary>
    public void OnFinish(Action callback) => started.Task.AppendCallback(callback);

    public string? GetTag(string name) => customTags.GetValueOrDefault(name);

    public void SetTag(string name, string value) =>
        ChangeTags(change: () => customTags[name] = value, send: () => service.SendTag(name, value));

    public void DeleteTag(string name) =>
        ChangeTags(change: () => customTags.Remove(name), send: () => service.DeleteTag(name));

    public void DeleteAllTags() => TaskExtensions.RunTask(async () =>
    {
        await tagsSynced.Task;   // until then, customTags may be incomplete
        foreach (var name in customTags.Keys.ToArray()) DeleteTag(name);
    });

    public async Task<bool> AskForPermissionsAsync()
    {
        Logger.Log($"{Tag} Request notification permission");
        return await permissions.RequestPermission() == PermissionStatus.Authorized;
    }

    public IReadOnlyDictionary<string, object?>? PopPendingPushNotificationPayload()
    {
        var payload = pendingPayload;
        pendingPayload = null;
        return payload;
    }

    async Task AskForPermissionAfterDelay()
    {
        await Time.DelaySeconds(config.askPermissionDelay);
        await AskForPermissionsAsync();
    }

    void ReportPermission(PermissionStatus status)
    {
        Logger.Log($"{Tag} Permission status changed to {status}");
        OnPermissionStatusChanged.SafeInvoke(status);
        if (status == PermissionStatus.Denied) AnalyticsDelegate.LogPermissionDenied();
        if (status == PermissionStatus.Authorized) AnalyticsDelegate.LogPermissionAuthorized();
    }

    /// <summary>
    /// Starts the service if notifications are now allowed. Only handles the first permission change after launch: if
    /// the player declines first and allows notifications later, the service starts at the next launch.
    /// </summary>
    void StartWhenAuthorized(PermissionStatus status)
    {
        permissions.PermissionStatusChanged -= StartWhenAuthorized;
        if (status == PermissionStatus.Authorized) TaskExtensions.RunTask(Start);
    }

    async Task Start()
    {
        await Time.NextFrame();   // at launch, the rest of the SDK has not been initialised yet
        if (!await IsEnabledByServer()) return;

        Logger.Log($"{Tag} Initialize OneSignal SDK");
        var hasSavedTags = Prefs.Has(TagsKey);
        customTags = PrefsEx.GetObject<Dictionary<string, string>>(TagsKey, null) ?? [];

        service.Opened += OnOpened;
        service.WillShow = OnWillShow;
        service.Start(config.appId, SDK.GameServer.ExternalId);
        started.SetResult();

        await SyncTags(import: !hasSavedTags);
        tagsSynced.SetResult();   // applies the changes that have been waiting for this
        await SyncGameServerTags();
    }

    /// <summary>
    /// Returns whether remote config enables push notifications. Once they have been enabled on this install, they stay
    /// enabled.
    /// </summary>
    static async Task<bool> IsEnabledByServer()
    {
        if (PrefsEx.GetBool(EnabledKey, false)) return true;

        await SDK.RemoteConfig.FetchingTask;
        var isEnabled = SDK.RemoteConfig.GetBoolWithExplicitDefaultValue("remote_push_notifications", true);
        PrefsEx.SetBool(EnabledKey, isEnabled);
        Prefs.SaveSoon();
        if (!isEnabled) Logger.Log($"{Tag} Remote push notifications are disabled from server");
        return isEnabled;
    }

    /// <summary>
    /// Updates the service's tags to match those of this install. Tags that exist on both sides keep their value on the
    /// service.
    /// </summary>
    /// <param name="import">
    /// Whether to adopt the service's tags first, because this install does not have any yet.
    /// </param>
    async Task SyncTags(bool import)
    {
        var serviceTags = await service.GetTags();
        if (import)
        {
            foreach (var (name, value) in serviceTags) customTags[name] = value;
            SaveTags();
        }

        foreach (var name in serviceTags.Keys.Except(customTags.Keys)) await service.DeleteTag(name);
        foreach (var (name, value) in customTags.ToArray())
        {
            if (!serviceTags.ContainsKey(name)) await service.SendTag(name, value);
        }
    }

    /// <summary>Replaces the tags previously specified by remote config with the current ones.</summary>
    async Task SyncGameServerTags()
    {
        await SDK.RemoteConfig.FetchingTask;
        var tags = SDK.RemoteConfig.GetObjectsArray<PushServiceTag>("one_signal_tags") ?? [];
        var previousTags = PrefsEx.GetObject<PushServiceTag[]>(ServerTagsKey, null) ?? [];
        foreach (var tag in previousTags) DeleteTag(tag.Key);
        foreach (var tag in tags) SetTag(tag.Key, $"{tag.Value}");

        PrefsEx.SetObject(ServerTagsKey, tags);
        Prefs.SaveSoon();
    }

    /// <summary>
    /// Applies a change once the tags have been synchronised. If the service does not start in this launch, the change
    /// is lost.
    /// </summary>
    void ChangeTags(Action change, Func<Task> send) => TaskExtensions.RunTask(async () =>
    {
        await tagsSynced.Task;
        change();
        SaveTags();
        await send();
    });

    void SaveTags()
    {
        PrefsEx.SetObject(TagsKey, customTags);
        Prefs.SaveSoon();
    }

    void OnOpened(IReadOnlyDictionary<string, object?> payload) => MainThread.Post(() =>
    {
        // The action id is always empty, because notifications have no buttons.
        Logger.Log($"{Tag} Push Notification Opened. User tapped notification and it: Opened, ActionID: ");
        pendingPayload = payload;
        AnalyticsDelegate.LogNotificationOpened(payload);
        OnPushNotificationOpened.SafeInvoke();
    });

    /// <summary>Handles a message that arrives during the game. Returns whether to show it.</summary>
    bool OnWillShow(IReadOnlyDictionary<string, object?> payload)
    {
        MainThread.Post(() =>
        {
            AnalyticsDelegate.LogNotificationReceived(payload);
            OnPushNotificationReceived.SafeInvoke();
        });
        return !config.disableInFocusNotifications;
    }
}
