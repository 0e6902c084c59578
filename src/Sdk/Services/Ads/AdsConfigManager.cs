using System.Globalization;

namespace Corvantis.Ads;

/// <summary>
/// The pacing rules of interstitials. Every check runs for every decision, and the decision is told with all their answers.
/// </summary>
public sealed partial class AdsConfigManager
{
    public const string RuleTypeTimeBased = "time_based", RuleTypeCustom = "custom";
    public const float DefaultRetryTimeout = 20;

    const string Tag = "[QRVSDK][Ads]";
    /// <summary>Adverts of testers, which no rule holds back.</summary>
    public const string AlwaysShownPlacement = "debug_always_show";

    readonly AdManager ads;
    /// <summary>In the order of their registration, which is the order of the event's entries.</summary>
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

    /// <summary>Null without one: then every placement passes.</summary>
    public AdsConfig? Config { get; private set; }

    public void UpdateConfig() => Config = SDK.RemoteConfig.GetObject<AdsConfig>("ad_remote_config");

    /// <summary>Adds a check, or replaces the one of this name in its place.</summary>
    public void RegisterInterstitialRestriction(string analyticsKey, Func<string, bool> check) => checks[analyticsKey] = check;
    public void UnregisterInterstitialRestriction(string analyticsKey) => checks.Remove(analyticsKey);

    /// <summary>Decides whether a placement may have an interstitial now. A passed decision counts as one, whatever is shown.</summary>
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
        payload["date_time"] = TimeText(Time.Utc);
        payload["show_ad"] = isAllowed.ToString();
        SDK.Analytics.LogEvent(AnalyticEvents.AdCheck, payload);
        Logger.Log($"{Tag} Final config result for placement \"{placementId}\" -> {isAllowed}");
        if (isAllowed) RestartPacing();
        return isAllowed;
    }

    /// <summary>A time as the events of a decision tell it.</summary>
    public static string TimeText(DateTime time) => time.ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>Seconds before a failed load is tried again.</summary>
    /// <param name="retryCount">The number of this try, from 1.</param>
    public float GetRetryRequestTimeout(int retryCount) => Config is null
        ? DefaultRetryTimeout
        : Math.Min(Config.RefreshPeriod + Config.RefreshPeriodIncrementValue * (retryCount - 1), Config.RefreshPeriodMaxValue);

    AdsConfig.Placement? FindPlacement(string id) => Config?.Placements.GetValueOrDefault(id);
}
