namespace Zorvane.Scripts.DebugTools;

public sealed class GeneralDebugCategory(IZorvaneNavigation navigation, DebugOptions options, ILiveOps liveOps) : BaseDebugCategory(navigation)
{
    public override string ScreenName => "General";

    protected override IEnumerable<DebugItem> GetCategoryItems() =>
    [
        DebugItem.Toggle("SDK Logs enabled", static () => BaseApplication.Instance!.EnableDebugLogs,
            static on => BaseApplication.Instance!.EnableDebugLogs = on),
        DebugItem.Toggle("SDK LiveOps Logs enabled", options.LiveOpsDebugLogsEnabled, on => liveOps.DebugLogsEnabled = on),
        DebugItem.Float("Time Scale", Time.Scale, static scale => Time.Scale = scale, fallbackValue: 1),
    ];
}
