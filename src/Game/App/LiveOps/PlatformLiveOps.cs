/*
 * Adapts the live-ops client library to the game's ILiveOps interface. Most members forward
 * straight to the one client held here. The class itself adds the configuration, the routing of
 * app links to the deeplink manager, and the announcement that initialisation has finished, made
 * through both a task and a signal.
 */
using Corvantis.LiveOps;
using Client = Corvantis.LiveOps.LiveOps;

namespace Zorvane.LiveOps;

/// <summary>The game's live-ops client.</summary>
public sealed class PlatformLiveOps : ILiveOps
{
    /// <summary>
    /// Without the config resource, the client starts from a default config.
    /// </summary>
    readonly Client liveOps = new(Resources.Load<LiveOpsConfig>("QRVLiveOpsConfig") ?? new());
    readonly TaskCompletionSource<bool> initializedTcs = new();
    readonly SignalBus signals;

    public PlatformLiveOps(SignalBus signals, DebugOptions options, IUrlOpener urlOpener)
    {
        this.signals = signals;
        liveOps.DebugLogsEnabled = options.LiveOpsDebugLogsEnabled;
        liveOps.AppLinkInvoked += link => ZorvaneDeeplinkManager.Instance.Follow(link, urlOpener);
    }

    public event Action<Creative>? CreativeReceived
    {
        // Handlers are attached to the client's own event, so this class keeps no subscriber list.
        add => liveOps.CreativeReceived += value;
        remove => liveOps.CreativeReceived -= value;
    }

    public Shop? Shop => liveOps.Shop;
    public IReadOnlyList<Creative> Creatives => liveOps.Creatives;
    public Task<bool> InitializedTcs => initializedTcs.Task;

    public ILiveOpsProcessDelegate? LiveOpsProcessDelegate
    {
        get => liveOps.LiveOpsProcessDelegate;
        set => liveOps.LiveOpsProcessDelegate = value;
    }

    public bool DebugLogsEnabled { get => liveOps.DebugLogsEnabled; set => liveOps.DebugLogsEnabled = value; }

    /// <summary>
    /// Returns before the client is ready; callers wait on InitializedTcs or the signal. It must
    /// not complete twice, because SetResult throws on a finished task.
    /// </summary>
    public void Init(string installId) => TaskExtensions.RunTask(async () =>
    {
        await liveOps.Init(installId);
        // The task completes before the signal fires, so signal handlers already see it as
        // completed.
        initializedTcs.SetResult(true);
        signals.Fire(new PlatformLiveOpsSetSignal());
    });

    public bool Trigger(string trigger, Dictionary<string, object?>? arguments)
    {
        liveOps.Trigger(trigger, arguments);
        // True means the client accepted the call without throwing, not that the service confirmed
        // delivery.
        return true;
    }

    public void SetAttribute<TValue>(string key, TValue value) => liveOps.SetAttribute(key, value);
    public void SetUserId(string? userId) => liveOps.SetUserId(userId);
    public Task<ShopResult> LoadShopAsync() => liveOps.LoadShopAsync();
    public Task<Creative[]> LoadPiggyBankCreativesAsync() => liveOps.LoadPiggyBankCreativesAsync();
    public Task<EventsCurrentResponse?> LoadEvents() => liveOps.LoadEvents();
}
