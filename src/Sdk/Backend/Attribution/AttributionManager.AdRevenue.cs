using System.Globalization;

namespace Corvantis;

// Tracks the ad revenue of this install. Amounts are added up as decimals, because they are tiny and rounding errors
// would accumulate.
public partial class AttributionManager
{
    const string Currency = "USD";
    const string CumulativeKey = "QRV_AppsFlyer_CumulativeRevenue";
    const string RemainderKey = "QRV_AppsFlyer_RevenueReminder";
    const string ThresholdsKey = "QRV_AppsFlyer_SavedRevenueThresholds";
    /// <summary>The precision of the cumulative revenue: 1/100,000 of a dollar.</summary>
    const int UnitsPerDollar = 100_000;

    static readonly decimal[] defaultThresholds = [0.05m, 0.02m];

    readonly PrefsValue<bool> customClientRevenueThresholdReached =
        new("QRV_AppsFlyer_CustomClientRevenueThresholdReached", false);
    readonly PrefsValue<int> reachedThresholdsCount = new("QRV_AppsFlyer_ReachedThresholdsCount", 0);

    public decimal CumulativeRevenue => PrefsEx.GetDecimal(CumulativeKey, "0.0");
    public int ReachedThresholdsCount => reachedThresholdsCount.Value;
    public bool CustomClientRevenueThresholdReached => customClientRevenueThresholdReached.Value;

    /// <summary>
    /// The install's revenue thresholds. Saved when the first one is reached, and never changed afterwards. Null until
    /// then.
    /// </summary>
    public decimal[]? SavedRevenueThresholds => PrefsEx.GetObject<decimal[]>(ThresholdsKey, null);

    /// <summary>
    /// Whether more than 24 hours have passed since the installation. Remote config can change this limit.
    /// </summary>
    public bool AdRevenueTimeframeEnded
    {
        get
        {
            var hoursSinceInstall = (Time.Utc - SDK.Stats.InstallDate).TotalHours;
            var limit = SDK.RemoteConfig.GetFloatWithExplicitDefaultValue("appsflyer_client_ad_revenue_timeframe", 24);
            return hoursSinceInstall > limit;
        }
    }

    public void SendEventWithinAdRevenueTimeframe(string name, IReadOnlyDictionary<string, string>? values = null)
    {
        if (!AdRevenueTimeframeEnded) SendEvent(name, values);
    }

    /// <summary>
    /// Reports the revenue of an ad impression, and adds it to the install's total. Also reports when the total reaches
    /// a threshold.
    /// </summary>
    /// <param name="revenue">In US dollars.</param>
    public void SendAdRevenue(string adProviderName, string networkName, string adUnit, string adFormat, double revenue)
    {
        AddRevenue((decimal)revenue);
        if (PassThreshold() is { } threshold)
        {
            AppAnalyticsTracker.SendCcrtCumulativeEvent(
                adProviderName, networkName, adUnit, adFormat, revenue, (double)threshold);
            SendRevenue("ccrtcumulative", threshold);
        }
        if (PassCustomThreshold())
        {
            AppAnalyticsTracker.SendCctrEvent(
                adProviderName, networkName, adUnit, adFormat, revenue, (double)CumulativeRevenue);
            SendEventWithinAdRevenueTimeframe("CustomClientRevenueThresholdReached");
        }
        Prefs.SaveSoon();

        var mediation = adProviderName == "max" ? "max" : "custom";
        service.LogAdRevenue(networkName, mediation, revenue, Currency);
    }

    /// <summary>
    /// Adds the revenue to the total, rounded down to 1/100,000 of a dollar. The remainder is carried over to the next
    /// impression.
    /// </summary>
    void AddRevenue(decimal revenue)
    {
        var amount = revenue + PrefsEx.GetDecimal(RemainderKey, "0.0");
        var roundedAmount = decimal.Floor(amount * UnitsPerDollar) / UnitsPerDollar;

        PrefsEx.SetDecimal(RemainderKey, amount - roundedAmount);
        PrefsEx.SetDecimal(CumulativeKey, CumulativeRevenue + roundedAmount);
        SendRevenue("client_ad_revenue", roundedAmount);
    }

    /// <summary>
    /// Returns the next threshold if the cumulative revenue has reached it, and null otherwise. Each threshold is added
    /// to the previous ones, and the last one repeats: 0.05 and 0.02 stand for totals of 0.05, 0.07, 0.09 and so on.
    /// </summary>
    decimal? PassThreshold()
    {
        var thresholds = SavedRevenueThresholds ?? SDK.RemoteConfig.GetObject<decimal[]>("ccrtcumulative_thresholds");
        if (thresholds is null or []) thresholds = defaultThresholds;

        var reachedCount = ReachedThresholdsCount;
        var steps = Enumerable.Range(0, reachedCount + 1).Select(i => thresholds[Math.Min(i, thresholds.Length - 1)]);
        var nextTotal = steps.Sum();
        if (CumulativeRevenue < nextTotal) return null;

        var threshold = steps.Last();
        reachedThresholdsCount.Value = reachedCount + 1;
        if (SavedRevenueThresholds is null) PrefsEx.SetObject(ThresholdsKey, thresholds);
        return threshold;
    }

    bool PassCustomThreshold()
    {
        var threshold = (decimal)SDK.RemoteConfig.GetFloatWithExplicitDefaultValue(
            "appsflyer_client_ad_revenue_threshold", 50);
        if (CustomClientRevenueThresholdReached || CumulativeRevenue < threshold) return false;

        customClientRevenueThresholdReached.Value = true;
        return true;
    }

    void SendRevenue(string name, decimal revenue)
    {
        var values = new Dictionary<string, string>
        {
            ["af_currency"] = Currency,
            ["af_revenue"] = revenue.ToString("0.00000", CultureInfo.InvariantCulture),
        };
        SendEventWithinAdRevenueTimeframe(name, values);
    }
}
