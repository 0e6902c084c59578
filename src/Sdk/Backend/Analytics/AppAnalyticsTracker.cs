namespace Corvantis.Analytics;

/// <summary>
/// Reports events (by name only), user properties and ad revenue to the app analytics service, and attaches custom data
/// to crash reports.
/// </summary>
public sealed class AppAnalyticsTracker : AnalyticsTracker
{
    const int EventNameMaxLength = 40;

    static readonly string[] revenueEvents =
    [
        "client_ad_revenue",
        "client_ad_revenue_2",
        "client_ad_revenue_3",
        "client_ad_revenue_4",
        "client_ad_revenue_5",
        "ad_impression",
    ];

    /// <summary>The analytics service. Null until <see cref="Init"/>; events logged before that are dropped.</summary>
    static VendorJournal? service;

    /// <summary>The crash reporting service, which becomes available together with the analytics service.</summary>
    static readonly VendorJournal crashReports = new("crash_reports");

    static AppAnalyticsTracker() => Statics.OnReset(Reset);

    /// <summary>Completes when the analytics and crash reporting services become available.</summary>
    public static TaskCompletionSource<bool> CheckDependenciesTCS { get; private set; } = new();

    public override void Init()
    {
        CheckDependenciesTCS.TrySetResult(true);
        service = new("app_analytics");
        service.Write("enable", values: null);
    }

    public override void SetUserProperty(string key, string? value) =>
        service?.Write("user_property", new { key, value });

    /// <summary>Attaches a custom key/value pair to crash reports.</summary>
    public static async Task SetCrashKey(string key, string value)
    {
        await CheckDependenciesTCS.Task;
        crashReports.Write("custom_key", new { key, value });
    }

    /// <summary>Reports the revenue of an ad impression as several events that differ only in their names.</summary>
    public static void SendAdRevenue(
        string adProviderName, string networkName, string adUnit, string adFormat, double revenue)
    {
        var payload = CreateAdRevenuePayload(adProviderName, networkName, adUnit, adFormat, revenue);
        foreach (var name in revenueEvents) service?.Write(name, payload);
    }

    /// <summary>Reports that the install's total ad revenue has reached its next threshold.</summary>
    public static void SendCcrtCumulativeEvent(
        string adProviderName, string networkName, string adUnit, string adFormat, double revenue, double threshold)
    {
        var payload = CreateAdRevenuePayload(adProviderName, networkName, adUnit, adFormat, revenue);
        payload["revenue"] = threshold;
        service?.Write("ccrtcumulative", payload);
    }

    /// <summary>Reports that the install's total ad revenue has reached the custom threshold.</summary>
    public static void SendCctrEvent(
        string adProviderName,
        string networkName,
        string adUnit,
        string adFormat,
        double revenue,
        double cumulativeRevenue)
    {
        var payload = CreateAdRevenuePayload(adProviderName, networkName, adUnit, adFormat, revenue);
        payload["cumulative_revenue"] = cumulativeRevenue;
        service?.Write("CustomClientRevenueThresholdReached", payload);
    }

    public static Dictionary<string, object> CreateAdRevenuePayload(
        string adProviderName, string networkName, string adUnit, string adFormat, double revenue)
    {
        return new()
        {
            ["ad_platform"] = adProviderName,
            ["ad_source"] = networkName,
            ["ad_unit_name"] = adUnit,
            ["ad_format"] = adFormat,
            ["value"] = revenue,
            ["currency"] = "USD",
        };
    }

    protected override string AdaptEventName(string name)
    {
        var adapted = name.Replace(' ', '_').Replace('-', '_').Replace('[', '_').Replace(']', '_');
        return adapted.Length > EventNameMaxLength ? adapted[..EventNameMaxLength] : adapted;
    }

    protected override void LogEventImplementation(Event e, DateTime? timestamp) =>
        service?.Write(e.Name!, values: null);

    static void Reset()
    {
        service = null;
        CheckDependenciesTCS = new();
    }
}
