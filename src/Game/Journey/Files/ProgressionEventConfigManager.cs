/*
 * Answers asset requests through Find, which keeps one bundle wrapper per id in a separate
 * dictionary for each asset type. A wrapper is created on the first request and reused afterwards,
 * but its BundleObject is read again on each call, so a caller that got null can ask later.
 * Settings are not stored here; each getter asks remote config again.
 */
namespace Zorvane.Scripts.Managers;

/// <summary>Reads the journeys' assets from their asset bundles, and the settings from remote config.</summary>
public sealed class ProgressionEventConfigManager(IAssetBundleProvider bundleProvider, IRemoteConfig remoteConfig)
    : IJourneyConfigManager
{
    readonly Dictionary<string, AssetBundleWrapper<ProgressionEventsConfig>> mainBundles = [];
    readonly Dictionary<string, AssetBundleWrapper<GemsConfigAssetsHolder>> gemBundles = [];
    readonly Dictionary<string, AssetBundleWrapper<ProgressionEventAwardsConfig>> awardBundles = [];
    readonly Dictionary<string, AssetBundleWrapper<ProgressionEventPopupsConfig>> popupsBundles = [];
    /// <summary>
    /// Lazy, so the built-in awards are fetched on the first request without a bundle id and then
    /// kept.
    /// </summary>
    readonly Lazy<ProgressionEventAwardsConfig> shippedAwards = new(static () => ProgressionEventDefaultLook.Awards);

    public ProgressionEventsConfig? GetMainConfig(string? assetBundleId) => Find(mainBundles, assetBundleId);
    public GemsConfigAssetsHolder? GetGemsConfig(string? assetBundleId) => Find(gemBundles, assetBundleId);
    /// <summary>
    /// Only a null or empty id selects the built-in awards. An id whose bundle is not available yet
    /// gives null instead.
    /// </summary>
    public ProgressionEventAwardsConfig? GetAwardsConfig(string? assetBundleId) =>
        string.IsNullOrEmpty(assetBundleId) ? shippedAwards.Value : Find(awardBundles, assetBundleId);
    public ProgressionEventPopupsConfig? GetPopupsConfig(string? assetBundleId) => Find(popupsBundles, assetBundleId);

    public Sprite? GetLevelNodeAwardShape(LevelReward reward, string? assetBundleId) =>
        reward.Type == LevelReward.Medallion
            ? GetAwardsConfig(assetBundleId)?.GetLevelNodeAwardShape(reward.Value)
            : null;

    /// <summary>
    /// The match is exact and case-sensitive; any other text, including an empty one, means None.
    /// </summary>
    public UnlockJourneyType GetUnlockJourneyType() => remoteConfig.GetString("unlock_journey") switch
    {
        "with_x_daily_challenge_wins" => UnlockJourneyType.WithXDailyChallengeWins,
        "x_hours_after_install" => UnlockJourneyType.XHoursAfterInstall,
        "x_calendar_days_after_install" => UnlockJourneyType.XCalendarDaysAfterInstall,
        _ => UnlockJourneyType.None,
    };

    public int GetXForUnlockJourney() => remoteConfig.GetInt("x_for_unlock_journey");
    public float GetNewJourneyPopupDelay() => remoteConfig.GetFloat("new_journey_popup_delay");

    T? Find<T>(Dictionary<string, AssetBundleWrapper<T>> bundles, string? id) where T : EngineObject
    {
        if (string.IsNullOrEmpty(id)) return null;

        if (!bundles.TryGetValue(id, out var bundle))
        {
            // Stored even while its object is still null, so that repeated requests share one
            // wrapper.
            bundle = new(bundleProvider, id);
            bundles[id] = bundle;
        }
        return bundle.BundleObject;
    }
}
