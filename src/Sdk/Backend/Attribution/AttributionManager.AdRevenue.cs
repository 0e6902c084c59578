using System.Globalization;

namespace Corvantis;

// What adverts have earned with this install. All sums are decimal, for the amounts are tiny and many.
public partial class AttributionManager
{
    const string Currency = "USD";
    const string CumulativeKey = "QRV_AppsFlyer_CumulativeRevenue", RemainderKey = "QRV_AppsFlyer_RevenueReminder",
        ThresholdsKey = "QRV_AppsFlyer_SavedRevenueThresholds";
    /// <summary>Revenue is told in hundred-thousandths of a dollar.</summary>
    const int Parts = 100_000;

    static readonly decimal[] usualThresholds = [0.05m, 0.02m];

    readonly PrefsValue<bool> customClientRevenueThresholdReached = new("QRV_AppsFlyer_CustomClientRevenueThresholdReached", false);
    readonly PrefsValue<int> reachedThresholdsCount = new("QRV_AppsFlyer_ReachedThresholdsCount", 0);

    public decimal CumulativeRevenue => PrefsEx.GetDecimal(CumulativeKey, "0.0");
    public int ReachedThresholdsCount => reachedThresholdsCount.Value;
    public bool CustomClientRevenueThresholdReached => customClientRevenueThresholdReached.Value;

    /// <summary>The thresholds as they were when the first one was passed: from then on they hold for this install.</summary>
    public decimal[]? SavedRevenueThresholds => PrefsEx.GetObject<decimal[]>(ThresholdsKey, null);

    /// <summary>The service hears of revenue only in the first hours of an install.</summary>
    public bool AdRevenueTimeframeEnded => (Time.Utc - SDK.Stats.InstallDate).TotalHours
        > SDK.RemoteConfig.GetFloatWithExplicitDefaultValue("appsflyer_client_ad_revenue_timeframe", 24);

    public void SendEventWithinAdRevenueTimeframe(string name, IReadOnlyDictionary<string, string>? values = null)
    {
        if (!AdRevenueTimeframeEnded) SendEvent(name, values);
    }

    /// <summary>Counts a paid impression.</summary>
    /// <param name="revenue">In US dollars.</param>
    public void SendAdRevenue(string adProviderName, string networkName, string adUnit, string adFormat, double revenue)
    {
        AddRevenue((decimal)revenue);
        if (PassThreshold() is { } passed)
            AppAnalyticsTracker.SendCcrtCumulativeEvent(adProviderName, networkName, adUnit, adFormat, revenue, (double)passed);
        if (PassCustomThreshold())
            AppAnalyticsTracker.SendCctrEvent(adProviderName, networkName, adUnit, adFormat, revenue, (double)CumulativeRevenue);
        Prefs.SaveSoon();
        service.LogAdRevenue(networkName, adProviderName == "max" ? "max" : "custom", revenue, Currency);
    }

    /// <summary>Tells whole parts, and keeps the rest for the next time.</summary>
    void AddRevenue(decimal revenue)
    {
        var amount = revenue + PrefsEx.GetDecimal(RemainderKey, "0.0");
        var reported = decimal.Floor(amount * Parts) / Parts;
        PrefsEx.SetDecimal(RemainderKey, amount - reported);
        PrefsEx.SetDecimal(CumulativeKey, CumulativeRevenue + reported);
        SendRevenue("client_ad_revenue", reported);
    }

    /// <summary>Passes the next threshold if there is enough for it, and never two at once. The last one comes again and again.</summary>
    decimal? PassThreshold()
    {
        var thresholds = SavedRevenueThresholds ?? SDK.RemoteConfig.GetObject<decimal[]>("ccrtcumulative_thresholds");
        if (thresholds is null or []) thresholds = usualThresholds;
        var count = ReachedThresholdsCount;
        var steps = Enumerable.Range(0, count + 1).Select(i => thresholds[Math.Min(i, thresholds.Length - 1)]);
        if (CumulativeRevenue < steps.Sum()) return null;
        var current = steps.Last();
        reachedThresholdsCount.Value = count + 1;
        if (SavedRevenueThresholds is null) PrefsEx.SetObject(ThresholdsKey, thresholds);
        SendRevenue("ccrtcumulative", current);
        return current;
    }

    bool PassCustomThreshold()
    {
        var threshold = (decimal)SDK.RemoteConfig.GetFloatWithExplicitDefaultValue("appsflyer_client_ad_revenue_threshold", 50);
        if (CustomClientRevenueThresholdReached || CumulativeRevenue < threshold) return false;
        customClientRevenueThresholdReached.Value = true;
        SendEventWithinAdRevenueTimeframe("CustomClientRevenueThresholdReached");
        return true;
    }

    void SendRevenue(string name, decimal revenue) => SendEventWithinAdRevenueTimeframe(name, new Dictionary<string, string>
    {
        ["af_currency"] = Currency,
        ["af_revenue"] = revenue.ToString("0.00000", CultureInfo.InvariantCulture),
    });
}
