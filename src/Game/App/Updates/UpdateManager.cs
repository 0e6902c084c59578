namespace Zorvane.Scripts.Managers;

/// <summary>Asks the store to update the game, and opens the game's page there if it cannot.</summary>
public sealed class UpdateManager(IAppLifecycleAdsController appLifecycleAdsController, IUrlOpener openUrlHelper) : IUpdateManager
{
    public static readonly PrefsValue<int> AppStartsSinceLastShowUpdate = new("app_starts_since_last_show_update", 0);

    readonly INativeUpdateService nativeUpdateService =
        StoreConfig.Instance.buildVariantAndroid == StoreConfig.BuildVariant.Google ? new AndroidUpdateService() : new DummyUpdateService();

    /// <summary>A store that had no update is not asked again in this run.</summary>
    bool nativeSupported = true;

    public void ShowUpdateFlow(bool immediate) => TaskExtensions.RunTask(async () =>
    {
        if (!await TryShowNativeUpdate(immediate)) openUrlHelper.OpenStorePage();
    });

    public async Task<bool> TryShowNativeUpdate(bool immediate) => nativeSupported && (nativeSupported = await AskStore(immediate));

    public IJob CreateShowNativeUpdatePopupJob() => new SimpleJob(async () =>
    {
        var interval = ZorvaneConfig.ShowNativeAppUpdateEveryXSessions;
        if (interval <= 0 || AppStartsSinceLastShowUpdate < interval) return;
        AppStartsSinceLastShowUpdate.Value = 0;
        await AskStore(immediate: false);
    });

    /// <summary>Asks the store for an update. The return from the store counts as planned, so that no advert greets the player.</summary>
    async Task<bool> AskStore(bool immediate)
    {
        var hasUpdate = await nativeUpdateService.ShowNativeUpdate(immediate);
        if (hasUpdate) appLifecycleAdsController.StartPlannedPause(isAutoReset: true);
        return hasUpdate;
    }
}
