using Corvantis.LiveOps;

namespace Zorvane.LiveOps;

/// <summary>
/// The live-ops service, which chooses the shop's catalogue, timed events and offers for this player.
/// </summary>
public interface ILiveOps
{
    void Init(string installId);

    /// <summary>
    /// Reports a trigger, which stays queued until the service accepts it. The service may respond with a creative.
    /// </summary>
    /// <returns>Whether the trigger has been queued.</returns>
    bool Trigger(string trigger, Dictionary<string, object?>? arguments);

    Task<ShopResult> LoadShopAsync();
    Shop? Shop { get; }

    /// <summary>The downloaded creatives that have not been closed, except those of the piggy bank.</summary>
    IReadOnlyList<Creative> Creatives { get; }

    ILiveOpsProcessDelegate? LiveOpsProcessDelegate { get; set; }
    bool DebugLogsEnabled { get; set; }

    /// <summary>Completes when the service has become available.</summary>
    Task<bool> InitializedTcs { get; }

    event Action<Creative>? CreativeReceived;

    /// <summary>Sets an attribute of the player. It is sent with the next request.</summary>
    void SetAttribute<TValue>(string key, TValue value);

    void SetUserId(string? userId);
    Task<Creative[]> LoadPiggyBankCreativesAsync();

    /// <summary>
    /// Returns the timed events. While the service is unavailable, returns its last response, or null if there is none.
    /// If the service has not been available since launch, waits for it instead of returning null.
    /// </summary>
    Task<EventsCurrentResponse?> LoadEvents();
}
