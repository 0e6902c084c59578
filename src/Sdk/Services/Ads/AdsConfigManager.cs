using System.Globalization;

namespace Corvantis.Ads;

/// <summary>
/// Applies the ad settings in remote config: decides when interstitials may be shown, which of them are replaced by the
/// publisher's own ads, and when failed requests are retried.
/// </summary>
public sealed partial class AdsConfigManager
{
    public const string RuleTypeTimeBased = "time_based";
    public const string RuleTypeCustom = "custom";
    public const float DefaultRetryTimeout = 20;
    /// <summary>A placement for testers that is exempt from the rules in remote config.</summary>
    public const string AlwaysShownPlacement = "debug_always_show";

    const string Tag = "[QRVSDK][Ads]";

    readonly AdManager ads;
    /// <summary>The checks by analytics key, in order of registration. They are reported in the same order.</summary>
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

    /// <summary>The ad settings in remote config. Without them, interstitials are allowed at all placements.</summary>
    public AdsConfig? Config { get; private set; }

    public void UpdateConfig() => Config = SDK.RemoteConfig.GetObject<AdsConfig>("ad_remote_config");

    /// <summary>
    /// Adds a check. If the key is already in use, replaces the existing check without changing its position.
    /// </summary>
    public void RegisterInterstitialRestriction(string analyticsKey, Func<string, bool> check) =>
        checks[analyticsKey] = check;

    public void UnregisterInterstitialRestriction(string analyticsKey) => checks.Remove(analyticsKey);

    /// <summary>
    /// Decides whether an interstitial may be shown at a placement now. If a check fails, the others still run, so that
    /// analytics receives the result of each one. If all pass, resets the timer and counters as if an ad had been
    /// shown, even if none is available.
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

        var isAllowed = RunChecks(placementId);
        Logger.Log($"{Tag} Final config result for placement \"{placementId}\" -> {isAllowed}");
        if (isAllowed) ResetTimerAndCounters();
        return isAllowed;
    }

    /// <summary>Formats a time as it appears in ad check events.</summary>
    public static string FormatTime(DateTime time) =>
        time.ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>Returns how many seconds to wait before retrying a failed ad request.</summary>
    /// <param name="retryCount">The number of this retry, starting at 1.</param>
    public float GetRetryRequestTimeout(int retryCount)
    {
        if (Config is null) return DefaultRetryTimeout;

        var timeout = Config.RefreshPeriod + Config.RefreshPeriodIncrementValue * (retryCount - 1);
        return Math.Min(timeout, Config.RefreshPeriodMaxValue);
    }

    /// <summary>Runs all checks and logs their results. Returns whether all of them have passed.</summary>
    bool RunChecks(string placementId)
    {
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
        return isAllowed;
    }

    AdsConfig.Placement? FindPlacement(string id) => Config?.Placements.GetValueOrDefault(id);
}
