namespace Zorvane.Scripts.Managers;

/// <summary>
/// Offers in-app updates through the store. If the player asks for an update and there is none, opens the game's store
/// page instead.
/// </summary>
public sealed class UpdateManager(IAppLifecycleAdsController appLifecycleAdsController, IUrlOpener openUrlHelper)
    : IUpdateManager
{
    public static readonly PrefsValue<int> AppStartsSinceLastShowUpdate = new("app_starts_since_last_show_update", 0);

    readonly INativeUpdateService nativeUpdateService =
        StoreConfig.Instance.buildVariantAndroid == StoreConfig.BuildVariant.Google
            ? new AndroidUpdateService()
            : new DummyUpdateService();

    /// <summary>
    /// Whether <see cref="TryShowNativeUpdate"/> still asks the store for updates. False once it has found none.
    /// </summary>
    bool nativeSupported = true;

    public void ShowUpdateFlow(bool immediate) => TaskExtensions.RunTask(async () =>
    {
        if (!await TryShowNativeUpdate(immediate)) openUrlHelper.OpenStorePage();
    });

    public async Task<bool> TryShowNativeUpdate(bool immediate)
    {
        if (!nativeSupported) return false;

        nativeSupported = await TryStartUpdate(immediate);
        return nativeSupported;
    }

    public IJob CreateShowNativeUpdatePopupJob() => new SimpleJob(async () =>
    {
        var interval = ZorvaneConfig.ShowNativeAppUpdateEveryXSessions;
        if (interval <= 0 || AppStartsSinceLastShowUpdate < interval) return;

        AppStartsSinceLastShowUpdate.Value = 0;
        await TryStartUpdate(immediate: false);
    });

    /// <summary>
    /// Starts an available update. Registers a planned pause, so that no ad is shown when the player returns.
    /// </summary>
    async Task<bool> TryStartUpdate(bool immediate)
    {
        var hasUpdate = await nativeUpdateService.ShowNativeUpdate(immediate);
        if (hasUpdate) appLifecycleAdsController.StartPlannedPause(isAutoReset: true);
        return hasUpdate;
    }
}
