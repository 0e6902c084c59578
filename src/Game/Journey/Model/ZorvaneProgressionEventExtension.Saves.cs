namespace Zorvane.Scripts.Managers.ProgressEvents;

// Queries that use the save data.
public static partial class ZorvaneProgressionEventExtension
{
    static IJourneySaveManager? Saves => SingleInstance<ProgressionEventManager>.Instance?.ProgressionSaveManager;

    /// <summary>Whether the last level has been won.</summary>
    public static bool IsCompleted(this ProgressionEventSaveData? save) =>
        save?.Levels is [.., var last] && last == save.LevelCompleted;

    public static bool IsEventEndTimeSet(this ProgressionEventSaveData save) => save.EndTime < DateTime.MaxValue;

    public static List<string> GetEventAssetIds(this ProgressionEventSaveData save) =>
        NonEmpty(save.AssetBundle, save.AssetBundleRewards, save.AssetBundleGems, save.AssetBundleUiTheme);

    public static bool AllAssetsCached(this ProgressionEventSaveData save, IAssetBundleProvider bundleProvider) =>
        AllAssetCached(save.GetEventAssetIds(), bundleProvider);

    public static bool RewardsAssetsCached(this ProgressionEventSaveData save, IAssetBundleProvider bundleProvider) =>
        string.IsNullOrEmpty(save.AssetBundleRewards) || bundleProvider.IsBundleCached(save.AssetBundleRewards);

    /// <summary>
    /// Whether to tell the player that the event ended before they completed it. Not needed if they never played it or
    /// already know.
    /// </summary>
    public static bool NeedShowEventEndPopup(this ProgressionEventSaveData? save, IAssetBundleProvider bundleProvider)
    {
        if (save is not { EventState: { LastPlayedLevel: > 0, WasPopupEndShown: false } }) return false;
        if (!ZorvaneApplication.MinVersionLessOrEqualCurrent(save.MinimumSupportedVersion)) return false;
        if (save.GetRemainingTime() > TimeSpan.Zero) return false;
        if (string.IsNullOrEmpty(save.AssetBundle) || !bundleProvider.IsBundleCached(save.AssetBundle)) return false;

        return !save.IsCompleted();
    }

    public static bool IsEventCompleted(this ProgressionEvent journey) => journey.IsEventCompleted(out _);

    /// <param name="mapAnimShown">Whether the map has played the completion animation, or no longer needs to.</param>
    public static bool IsEventCompleted(this ProgressionEvent journey, out bool mapAnimShown)
    {
        mapAnimShown = false;
        return Saves?.IsCompleted(journey.Id, out mapAnimShown) ?? false;
    }

    /// <summary>
    /// Whether the event has ended, or its completion has been celebrated, so that another event can replace it.
    /// </summary>
    public static bool IsEndedByTimeOrCompleted(this ProgressionEvent journey) =>
        journey.IsEndedByTime() || journey.IsEventCompleted(out var mapAnimShown) && mapAnimShown;

    public static bool IsStartPopupShown(this ProgressionEvent journey) =>
        Saves?.GetEventState(journey.Id).WasPopupShown ?? false;
}
