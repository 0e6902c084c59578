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
        eventWhitelist = SDK.RemoteConfig.GetObjectsArray<string>("appsflyer_event_allowlist") is { } names ? [.. names]
            : SDK.RemoteConfig.GetString("appsflyer_event_whitelist") is not (null or "") and var list ? [.. list.Split(',')]
            : [];
    }

    public static void LogInAppPurchaseRevenue(string currencyIsoCode, decimal revenue, string? contentType) =>
        SDK.Attribution.SendPurchaseEvent(currencyIsoCode, revenue, contentType);

    protected override string AdaptEventName(string name) => name.Trim('_', ' ').Replace(' ', '_').Replace("'", "");

    protected override void LogEventImplementation(Event e, DateTime? timestamp)
    {
        if (eventWhitelist.Contains(e.Name!.ToLowerInvariant())) SDK.Attribution.SendEvent(e.Name);
    }
}
