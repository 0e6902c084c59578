/*
 * Collects tools that concern the whole app: logs, crash tests, saves, notifications, performance
 * and the advertising ID. The items show values as they were when the list was built, so results
 * that arrive later, such as the advertising ID, are kept in fields until the next update.
 * Asynchronous actions are started through TaskExtensions.RunTask.
 */
using System.Globalization;
using Action = Zorvane.Scripts.Managers.ApplicationActionsManager.Action;

namespace Zorvane.Scripts.DebugTools;

public sealed class GeneralDebugCategory(
    IZorvaneNavigation navigation,
    IPushNotifications push,
    ZorvaneNotificationManager notifications,
    DebugOptions options,
    ILiveOps liveOps,
    DebugScreenSendToSlackJobCreator chat,
    DebugSaveFiles files,
    PerformanceMonitor performance)
    : BaseDebugCategory(navigation)
{
    const int PushDelaySeconds = 10;

    /// <summary>
    /// The minimum time scale. At lower values, screens would open so slowly that testers could hardly change it back.
    /// </summary>
    const float MinTimeScale = 0.1f;

    // The result of the last request for the advertising ID.
    string advertisingId = "";
    /// <summary>
    /// Empty after a successful request. A failed one sets only this field, so the ID and the
    /// tracking flag may still stem from an earlier request.
    /// </summary>
    string advertisingError = "";
    bool isTrackingEnabled;

    public override string ScreenName => "General";

    /// <summary>
    /// The chat is set up asynchronously, so "there is no chat" may also mean that it was not ready
    /// when the list was built. The time scale has a lower limit but no upper one: 0 becomes 0.1,
    /// while 2 is kept.
    /// </summary>
    protected override IEnumerable<DebugItem> GetCategoryItems() =>
    [
        DebugItem.Toggle(
            "SDK Logs enabled",
            static () => BaseApplication.Instance!.EnableDebugLogs,
            static on => BaseApplication.Instance!.EnableDebugLogs = on),
        DebugItem.Toggle(
            "SDK LiveOps Logs enabled", options.LiveOpsDebugLogsEnabled, on => liveOps.DebugLogsEnabled = on),
        DebugItem.Action("SDK Show Config", () => ShowTextInfo(DebugRemoteConfig.GetConfigValues())),
        DebugItem.Action(
            "Send to Slack...",
            chat.HasChat ? "" : "there is no chat",
            () => TaskExtensions.RunTask(chat.ShowScreen)),
        DebugItem.Action("Debug select load save file", () => TaskExtensions.RunTask(files.PushDebugScreen)),
        DebugItem.Action("Test Crash/Exception", TestException),
        DebugItem.Action("CheckDataStorage", CheckDataStorage),
        DebugItem.Space(),
        DebugItem.Readout("One Signal User ID", push.UserId ?? ""),
        DebugItem.Readout("One Signal Push Token", push.PushToken ?? ""),
        DebugItem.Action("Clear all OneSignal tags", ClearTags),
        DebugItem.Action("Debug push action", ChoosePushAction),
        DebugItem.Space(),
        DebugItem.Action("Toggle FPS Counter", performance.ToggleVisibility),
        DebugItem.Toggle("Show Advanced Metrics", () => performance.IsDetailed, on => performance.IsDetailed = on),
        DebugItem.Float(
            "Time Scale", Time.Scale, static scale => Time.Scale = Math.Max(scale, MinTimeScale), fallbackValue: 1),
        DebugItem.Action("Texture formats Report", ShowTextureFormat),
        DebugItem.Space(),
        DebugItem.Action("idfa status", DescribeTracking(), () => TaskExtensions.RunTask(RequestAdvertisingId)),
        DebugItem.Toggle("Rate Us Rated", RateUsManager.RateUsRated),
        DebugItem.Readout("Device Language code", LanguageCode.Get()),
    ];

    void ShowTextInfo(string text) => Navigation.Push<DebugViewerScreen, DebugViewerIntent>(new(text), animated: true);

    /// <summary>Lists all texture formats, supported ones first.</summary>
    void ShowTextureFormat()
    {
        // True sorts after false, hence the descending order. The sort is stable, so within each
        // group the formats keep their order from TextureFormats.All.
        var lines = TextureFormats.All
            .OrderByDescending(static format => format.IsSupported)
            .Select(static format => $"SysInfo {format.Name}: {format.IsSupported}");
        ShowTextInfo(string.Join('\n', lines));
    }

    string DescribeTracking() =>
        $"AuthorizationStatus: {IDFAPlugin.AuthorizationStatus}, advertisingId: {advertisingId}, "
        + $"trackingEnabled: {isTrackingEnabled} , e: {advertisingError}";

    /// <summary>Requests the advertising ID. The result is shown the next time the page is updated.</summary>
    async Task RequestAdvertisingId()
    {
        try
        {
            advertisingId = await IDFAHelper.GetAsync();
            advertisingError = "";
            // The platform reports an ID of zeros when tracking is not allowed, so a different ID
            // counts as tracking enabled.
            isTrackingEnabled = advertisingId != Guid.Empty.ToString();
        }
        catch (Exception e) { advertisingError = e.Message; }
    }

    /// <summary>
    /// Throws an exception to test error reporting. The chat logger recognises it by this method's name.
    /// </summary>
    static void TestException() => throw new InvalidOperationException(nameof(TestException));

    void CheckDataStorage()
    {
        DataStorageChecker.CheckStorage(isDebug: true);
        Close();
    }

    void ClearTags()
    {
        ZorvanePushNotificationManager.RemoveAllTags();
        Close();
    }

    /// <summary>
    /// Because of the alias at the top, Action is the type nested in ApplicationActionsManager
    /// here, not the System delegate.
    /// </summary>
    void ChoosePushAction() =>
        Choose<Action>(action => TaskExtensions.RunTask(() => SendLocalDebugPush(PushDelaySeconds, action)));

    /// <summary>Schedules a notification, asking for permission first if necessary.</summary>
    async Task SendLocalDebugPush(int secondsDelay, Action action)
    {
        // Only an undecided status leads to a question. The answer is not examined, so the
        // notification is passed on for scheduling even after a refusal.
        if (push.PermissionStatus == PermissionStatus.NotDetermined) await push.AskForPermissionsAsync();

        // Read after the permission prompt, so that the time a tester takes to answer does not use
        // up the delay.
        var now = Time.Local;
        var fireTime = now.AddSeconds(secondsDelay);
        // Holds the planned time, so a tester can compare it with the actual arrival. With a delay
        // of 10 seconds, a push registered at 12:00:00 names 12:00:10.
        var body = string.Create(
            CultureInfo.CurrentCulture, $"Registered at {now}, fired at {fireTime}, action {action}");
        var notification = new NotificationData
        {
            Title = $"Debug push with delay {secondsDelay} seconds",
            Subtitle = $"Action {action}",
            Body = body,
        };
        // The chosen action travels with the notification as text, under the key "action".
        var intentData = new Dictionary<string, string> { ["action"] = $"{action}" };
        notifications.CheckAndScheduleNotification(
            ZorvaneNotificationManager.NotificationGroup.Journey,
            notification,
            intentData,
            new(fireTime),
            fingerprintId: "debug");
    }
}
