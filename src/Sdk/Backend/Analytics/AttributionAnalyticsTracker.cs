namespace Corvantis.Analytics;

/// <summary>
/// Reports purchases and events (by name only) to the attribution service. Skips events that are not on the allowlist
/// in remote config.
/// </summary>
public sealed class AttributionAnalyticsTracker : AnalyticsTracker
{
    HashSet<string> eventWhitelist = [];

    public override void Init()
    {
        SDK.Attribution.Init();
        eventWhitelist = LoadWhitelist();
    }

    public static void LogInAppPurchaseRevenue(string currencyIsoCode, decimal revenue, string? contentType) =>
        SDK.Attribution.SendPurchaseEvent(currencyIsoCode, revenue, contentType);

    static HashSet<string> LoadWhitelist()
    {
        var names = SDK.RemoteConfig.GetObjectsArray<string>("appsflyer_event_allowlist");
        if (names is not null) return [.. names];

        var list = SDK.RemoteConfig.GetString("appsflyer_event_whitelist");
        return string.IsNullOrEmpty(list) ? [] : [.. list.Split(',')];
    }

    protected override string AdaptEventName(string name) => name.Trim('_', ' ').Replace(' ', '_').Replace("'", "");

    protected override void LogEventImplementation(Event e, DateTime? timestamp)
    {
        if (eventWhitelist.Contains(e.Name!.ToLowerInvariant())) SDK.Attribution.SendEvent(e.Name);
    }
}
