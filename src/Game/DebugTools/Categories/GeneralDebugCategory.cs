namespace Zorvane.Scripts.DebugTools;

public sealed class GeneralDebugCategory(
    IZorvaneNavigation navigation, DebugOptions options, ILiveOps liveOps, DebugScreenSendToSlackJobCreator chat, DebugSaveFiles files)
    : BaseDebugCategory(navigation)
{
    public override string ScreenName => "General";

    protected override IEnumerable<DebugItem> GetCategoryItems() =>
    [
        DebugItem.Toggle("SDK Logs enabled", static () => BaseApplication.Instance!.EnableDebugLogs,
            static on => BaseApplication.Instance!.EnableDebugLogs = on),
        DebugItem.Toggle("SDK LiveOps Logs enabled", options.LiveOpsDebugLogsEnabled, on => liveOps.DebugLogsEnabled = on),
        DebugItem.Action("SDK Show Config", () => Navigation.Push<DebugViewerScreen, DebugViewerIntent>(
            new(DebugRemoteConfig.GetConfigValues()), animated: true)),
        DebugItem.Action("Send to Slack...", chat.HasChat ? "" : "there is no chat", chat.ShowScreen),
        DebugItem.Action("Debug select load save file", () => TaskExtensions.RunTask(files.PushDebugScreen)),
        DebugItem.Float("Time Scale", Time.Scale, static scale => Time.Scale = scale, fallbackValue: 1),
    ];
}
