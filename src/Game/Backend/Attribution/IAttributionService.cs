namespace Corvantis;

/// <summary>What the SDK asks of the vendor that tells where an install came from.</summary>
public interface IAttributionService
{
    /// <summary>Raised after each start with what the vendor knows of the install; null when that cannot be read.</summary>
    event Action<IReadOnlyDictionary<string, object?>?>? ConversionDataReceived;

    /// <param name="userId">What the game server knows the install by.</param>
    /// <param name="secondsForConsent">How long it may wait for the player's word on being followed.</param>
    void Start(AttributionConfig config, string userId, int secondsForConsent);

    /// <param name="pushToken">A message that does not arrive there tells that the game was removed.</param>
    void SetUninstallToken(string pushToken);

    void SendEvent(string name, IReadOnlyDictionary<string, string> values);

    /// <param name="mediation">Who chose the advert.</param>
    void LogAdRevenue(string networkName, string mediation, double revenue, string currency);
}
