namespace Corvantis;

/// <summary>Takes the place of the attribution service: writes its calls down. No campaign brings players to this computer.</summary>
sealed class AttributionJournal
{
    readonly VendorJournal journal = new("attribution");

    /// <summary>Notes the start, but not the key, which is a secret.</summary>
    /// <param name="userId">What the game server knows the install by.</param>
    /// <param name="secondsForConsent">How long it may wait for the player's word on being followed.</param>
    /// <param name="callbacks">Hears after each start what is known of the install.</param>
    public void Start(AttributionConfig config, string userId, int secondsForConsent, AttributionCallbackHelper callbacks)
    {
        journal.Write("start", new { userId, config.AppleAppId, config.DebugEnabled, secondsForConsent });
        MainThread.Post(() => callbacks.onConversionDataSuccess("""{ "af_status": "Organic" }"""));
    }

    /// <param name="pushToken">A message that does not arrive there tells that the game was removed.</param>
    public void SetUninstallToken(string pushToken) => journal.Write("uninstall_token", new { pushToken });

    public void SendEvent(string name, IReadOnlyDictionary<string, string> values) => journal.Write(name, values);

    /// <param name="mediation">Who chose the advert.</param>
    public void LogAdRevenue(string networkName, string mediation, double revenue, string currency) =>
        journal.Write("ad_revenue", new { networkName, mediation, revenue, currency });
}
