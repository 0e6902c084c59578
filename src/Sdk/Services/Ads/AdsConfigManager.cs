using System.Globalization;

namespace Corvantis.Ads;

/// <summary>
/// Decides when interstitials may be shown. Every decision runs all checks, so that analytics receives all of their results.
/// </summary>
public sealed partial class AdsConfigManager
{
    public const string RuleTypeTimeBased = "time_based", RuleTypeCustom = "custom";
    public const float DefaultRetryTimeout = 20;

    const string Tag = "[QRVSDK][Ads]";
    /// <summary>A placement for testers that no rule restricts.</summary>
    public const string AlwaysShownPlacement = "debug_always_show";

    readonly AdManager ads;
    /// <summary>In order of registration, which is also their order in the analytics event.</summary>
    readonly OrderedDictionary<string, Func<string, bool>> checks = [];

    public AdsConfigManager(AdManager ads)
    {
        this.ads = ads;
        SDK.RemoteConfig.Updated += UpdateConfig;
        UpdateConfig();
        RegisterInterstitialRestriction("newcomers_result", CheckNewcomersRestrictions);
        RegisterInterstitialRestriction("frequency_result", CheckFrequencyRestrictions);
        RegisterInterstitialRestriction("probability_result", CheckProbabilityRestrictions);
    }

    /// <summary>Null if remote config has none. Interstitials are then allowed at all placements.</summary>
    public AdsConfig? Config { get; private set; }

    public void UpdateConfig() => Config = SDK.RemoteConfig.GetObject<AdsConfig>("ad_remote_config");

    /// <summary>Adds a check. An existing one with the same key is replaced and keeps its position.</summary>
    public void RegisterInterstitialRestriction(string analyticsKey, Func<string, bool> check) => checks[analyticsKey] = check;
    public void UnregisterInterstitialRestriction(string analyticsKey) => checks.Remove(analyticsKey);

    /// <summary>
    /// Decides whether an interstitial may be shown at a placement now. If so, it is counted as shown, whether or not an ad is available.
    /// </summary>
    public bool CheckIfInterstitialAvailableForPlacement(string placementId)
    {
        Logger.Log($"{Tag} Checking config rules for placement \"{placementId}\"");
        if (placementId == AlwaysShownPlacement)
        {
            Logger.Log($"{Tag} Debug always show placement -> True");
            return true;
        }
        if (Config is null)
        {
            Logger.Log($"{Tag} Config is null -> True");
            return true;
        }
        if (FindPlacement(placementId) is null)
        {
            Logger.Log($"{Tag} No configuration for placement \"{placementId}\" -> False");
            return false;
        }
        Dictionary<string, string?> payload = [];
        var isAllowed = true;
        foreach (var (key, check) in checks)
        {
            var passed = false;
            Log.Guard(() => passed = check(placementId));
            payload[key] = passed.ToString();
            isAllowed &= passed;
        }
        payload["placement_id"] = placementId;
        payload["date_time"] = FormatTime(Time.Utc);
        payload["show_ad"] = isAllowed.ToString();
        SDK.Analytics.LogEvent(AnalyticEvents.AdCheck, payload);
        Logger.Log($"{Tag} Final config result for placement \"{placementId}\" -> {isAllowed}");
        if (isAllowed) ResetTimerAndCounters();
        return isAllowed;
    }

    /// <summary>Formats a time as in the events that report decisions.</summary>
    public static string FormatTime(DateTime time) => time.ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>Returns the seconds to wait before a failed load is retried.</summary>
    /// <param name="retryCount">The number of this retry, starting at 1.</param>
    public float GetRetryRequestTimeout(int retryCount) => Config is null
        ? DefaultRetryTimeout
        : Math.Min(Config.RefreshPeriod + Config.RefreshPeriodIncrementValue * (retryCount - 1), Config.RefreshPeriodMaxValue);

    AdsConfig.Placement? FindPlacement(string id) => Config?.Placements.GetValueOrDefault(id);
}
