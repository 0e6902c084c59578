/*
 * Passes event names and advert revenue on to an app-analytics service. Init has to run first: it
 * checks the service's dependencies and, if they are met, publishes the service in a static field.
 * The static revenue methods and the event logging both go through that field, and drop their
 * calls while it is null.
 */
namespace Corvantis.Analytics;

/// <summary>Tells the app-analytics service the names of all events, and the revenue of adverts.</summary>
public sealed class AppAnalyticsTracker(IAppAnalyticsService? service = null) : AnalyticsTracker
{
    const int EventNameMaxLength = 40;

    static readonly string[] revenueEvents =
        ["client_ad_revenue", "client_ad_revenue_2", "client_ad_revenue_3", "client_ad_revenue_4", "client_ad_revenue_5", "ad_impression"];

    /// <summary>Null until the service has all that it needs; what happens before is not told.</summary>
    static IAppAnalyticsService? available;

    readonly IAppAnalyticsService service = service ?? new AppAnalyticsJournal();

    static AppAnalyticsTracker() => Statics.OnReset(static () =>
    {
        // A completed task source cannot be used again, so a reset needs a new one as well as
        // forgetting the service.
        available = null;
        CheckDependenciesTCS = new();
    });

    /// <summary>Ends when it is known whether the services of vendors can be used.</summary>
    public static TaskCompletionSource<bool> CheckDependenciesTCS { get; private set; } = new();

    public override async void Init()
    {
        // Stays false if the check throws, so a failed check counts as an unavailable service.
        var isAvailable = false;
        try { isAvailable = await service.CheckDependencies(); }
        catch (Exception e) { Log.Exception(e); }
        // Set to true even if the service is unavailable, so that waiting code can go on. It says
        // that the check is over, not how it went.
        CheckDependenciesTCS.TrySetResult(true);
        if (!isAvailable) return;
        service.EnableCollection();
        // Published only after collection is enabled, so no event sent through this field comes
        // before that call.
        available = service;
    }

    /// <summary>
    /// Replaces one character by one, then cuts to 40: "Level Start-[1]" becomes "Level_Start__1_".
    /// Longer names that share their first 40 characters end up the same.
    /// </summary>
    protected override string AdaptEventName(string name)
    {
        var adapted = name.Replace(' ', '_').Replace('-', '_').Replace('[', '_').Replace(']', '_');
        return adapted[..Math.Min(adapted.Length, EventNameMaxLength)];
    }

    /// <summary>
    /// Only the name is sent; payload and timestamp are left out.
    /// </summary>
    protected override void LogEventImplementation(Event e, DateTime? timestamp) => available?.LogEvent(e.Name!);

    /// <summary>Tells a paid impression, under all the names that campaigns can be tuned by.</summary>
    public static void SendAdRevenue(string adProviderName, string networkName, string adUnit, string adFormat, double revenue)
    {
        var payload = CreateAdRevenuePayload(adProviderName, networkName, adUnit, adFormat, revenue);
        // One impression makes six events, which share a single payload dictionary.
        foreach (var name in revenueEvents) available?.LogEvent(name, payload);
    }

    public static void SendCcrtCumulativeEvent(
        string adProviderName, string networkName, string adUnit, string adFormat, double revenue, double threshold)
    {
        var payload = CreateAdRevenuePayload(adProviderName, networkName, adUnit, adFormat, revenue);
        // "value" keeps the revenue passed in, while "revenue" holds the threshold: 0.02 and 0.5
        // give value 0.02 and revenue 0.5.
        payload["revenue"] = threshold;
        available?.LogEvent("ccrtcumulative", payload);
    }

    public static void SendCctrEvent(
        string adProviderName, string networkName, string adUnit, string adFormat, double revenue, double cumulativeRevenue)
    {
        var payload = CreateAdRevenuePayload(adProviderName, networkName, adUnit, adFormat, revenue);
        payload["cumulative_revenue"] = cumulativeRevenue;
        available?.LogEvent("CustomClientRevenueThresholdReached", payload);
    }

    /// <summary>
    /// Makes a new dictionary on each call, so callers may add keys of their own. The currency is
    /// fixed and nothing is converted, so revenue must come in US dollars.
    /// </summary>
    public static Dictionary<string, object> CreateAdRevenuePayload(
        string adProviderName, string networkName, string adUnit, string adFormat, double revenue) => new()
    {
        ["ad_platform"] = adProviderName,
        ["ad_source"] = networkName,
        ["ad_unit_name"] = adUnit,
        ["ad_format"] = adFormat,
        ["value"] = revenue,
        ["currency"] = "USD",
    };
}
