namespace Zorvane.Scripts.Managers;

/// <summary>Opens the game's page in the store: no store here updates the game by itself.</summary>
public sealed class UpdateManager(IUrlOpener openUrlHelper) : IUpdateManager
{
    public static readonly PrefsValue<int> AppStartsSinceLastShowUpdate = new("app_starts_since_last_show_update", 0);

    public void ShowUpdateFlow(bool immediate) => openUrlHelper.OpenUrl(StoreConfig.Instance.GetStoreUrl());
    public Task<bool> TryShowNativeUpdate(bool immediate) => Task.FromResult(false);
    public IJob CreateShowNativeUpdatePopupJob() => SimpleJob.Nothing;
}
