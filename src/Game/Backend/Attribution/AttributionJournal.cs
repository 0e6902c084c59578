namespace Corvantis;

/// <summary>Takes the place of the attribution service: writes its calls down. No campaign brings players to this computer.</summary>
sealed class AttributionJournal : IAttributionService
{
    readonly VendorJournal journal = new("attribution");

    public event Action<IReadOnlyDictionary<string, object?>?>? ConversionDataReceived;

    /// <summary>The key is a secret and stays out.</summary>
    public void Start(AttributionConfig config, string userId, int secondsForConsent)
    {
        journal.Write("start", new { userId, config.AppleAppId, config.DebugEnabled, secondsForConsent });
        MainThread.Post(() => ConversionDataReceived?.Invoke(new Dictionary<string, object?> { ["af_status"] = "Organic" }));
    }

    public void SetUninstallToken(string pushToken) => journal.Write("uninstall_token", new { pushToken });

    public void SendEvent(string name, IReadOnlyDictionary<string, string> values) => journal.Write(name, values);

    public void LogAdRevenue(string networkName, string mediation, double revenue, string currency) =>
        journal.Write("ad_revenue", new { networkName, mediation, revenue, currency });
}
