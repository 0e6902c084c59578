namespace Corvantis;

/// <summary>
/// A stand-in for the attribution service. Records the calls made to it, and reports every install as organic.
/// </summary>
sealed class AttributionJournal
{
    readonly VendorJournal journal = new("attribution");

    /// <summary>Starts the service. The developer key is not recorded, because it is secret.</summary>
    /// <param name="userId">The install's external id on the game server.</param>
    /// <param name="secondsForConsent">
    /// How long the service may wait for the player to answer the tracking request.
    /// </param>
    /// <param name="callbacks">Receives the install's conversion data after each start.</param>
    public void Start(
        AttributionConfig config,
        string userId,
        int secondsForConsent,
        AttributionCallbackHelper callbacks)
    {
        journal.Write("start", new { userId, config.AppleAppId, config.DebugEnabled, secondsForConsent });
        MainThread.Post(() => callbacks.onConversionDataSuccess("""{ "af_status": "Organic" }"""));
    }

    /// <param name="pushToken">
    /// Used to detect uninstalls: a push message to this token fails once the game has been removed.
    /// </param>
    public void SetUninstallToken(string pushToken) => journal.Write("uninstall_token", new { pushToken });

    public void SendEvent(string name, IReadOnlyDictionary<string, string> values) => journal.Write(name, values);

    /// <param name="mediation">The mediation platform that selected the ad: "max", or "custom" for any other.</param>
    public void LogAdRevenue(string networkName, string mediation, double revenue, string currency) =>
        journal.Write("ad_revenue", new { networkName, mediation, revenue, currency });
}
