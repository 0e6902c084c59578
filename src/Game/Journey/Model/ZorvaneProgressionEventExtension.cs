namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>
/// Queries about events, the player's progress and the awards. All times are in the player's local time.
/// </summary>
public static partial class ZorvaneProgressionEventExtension
{
    /// <summary>Whether this is an activation event, which is an event for new players.</summary>
    public static bool IsEventActivation(this ProgressionEvent journey) => journey.Duration > 0;

    /// <summary>
    /// Whether the event has a start time. An activation event gets one when it starts for the player.
    /// </summary>
    public static bool IsEventActivated(this ProgressionEvent journey) => IsSet(journey.StartTime);
    public static bool IsEventEndTimeSet(this ProgressionEvent journey) => IsSet(journey.EndTime);

    /// <summary>Whether the event is running. An activation event that has not started yet counts as running.</summary>
    public static bool IsAvailableByTime(this ProgressionEvent? journey)
    {
        if (journey is null) return false;
        if (journey.IsEventActivation() && !journey.IsEventActivated()) return true;

        return journey.StartTime <= Time.Local && Time.Local < journey.EndTime;
    }

    public static bool IsInCountDownTime(this ProgressionEvent? journey) =>
        journey is not null && journey.CountdownStartTime <= Time.Local && Time.Local < journey.StartTime;

    public static bool IsEndedByTime(this ProgressionEvent? journey) =>
        journey is not null && journey.EndTime <= Time.Local;

    public static bool AvailableByVersion(this ProgressionEvent journey) =>
        ZorvaneApplication.MinVersionLessOrEqualCurrent(journey.MinimumSupportedVersion);

    /// <summary>
    /// Whether two regular events overlap in time. They do not if one starts exactly when the other ends.
    /// </summary>
    public static bool EventOverlaps(this ProgressionEvent journey, ProgressionEvent other)
    {
        if (journey.IsEventActivation() || other.IsEventActivation()) return false;

        var otherCoversIt = other.StartTime <= journey.StartTime && other.EndTime >= journey.EndTime;
        var otherStartsDuringIt = other.StartTime >= journey.StartTime && other.StartTime < journey.EndTime;
        var otherEndsDuringIt = other.EndTime > journey.StartTime && other.EndTime <= journey.EndTime;
        return otherCoversIt || otherStartsDuringIt || otherEndsDuringIt;
    }

    public static List<string> GetEventAssetIds(this ProgressionEvent journey) => NonEmpty(
        journey.AssetBundleMain,
        journey.AssetBundleRewards,
        journey.Config.AssetBundleGems,
        journey.Config.AssetBundlePopups,
        journey.Config.AssetBundleUiTheme);

    public static bool AllAssetsCached(this ProgressionEvent journey, IAssetBundleProvider bundleProvider) =>
        AllAssetCached(journey.GetEventAssetIds(), bundleProvider);

    public static bool AllAssetCached(IEnumerable<string> ids, IAssetBundleProvider bundleProvider) =>
        ids.All(bundleProvider.IsBundleCached);

    public static bool HasReward(this IEnumerable<LevelReward>? rewards, params string[] types) =>
        rewards is not null && rewards.Any(reward => types.Contains(reward.Type));

    static bool IsSet(DateTime time) => time != DateTime.MinValue && time != DateTime.MaxValue;

    static List<string> NonEmpty(params string?[] ids) =>
        [.. ids.Where(static id => !string.IsNullOrEmpty(id)).Cast<string>()];
}
