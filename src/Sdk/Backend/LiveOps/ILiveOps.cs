using Corvantis.LiveOps;

namespace Zorvane.LiveOps;

/// <summary>The live-ops service, which chooses the shop's catalogue, timed events and offers for this player.</summary>
public interface ILiveOps
{
    void Init(string installId);

    /// <summary>Reports a trigger, to which the service may respond with a creative. Queued until the service has accepted it.</summary>
    bool Trigger(string trigger, Dictionary<string, object?>? arguments);

    Task<ShopResult> LoadShopAsync();
    Shop? Shop { get; }

    /// <summary>All downloaded creatives that have not been closed.</summary>
    IReadOnlyList<Creative> Creatives { get; }

    ILiveOpsProcessDelegate? LiveOpsProcessDelegate { get; set; }
    bool DebugLogsEnabled { get; set; }

    /// <summary>Completes when the service has responded for the first time in this launch.</summary>
    Task<bool> InitializedTcs { get; }

    event Action<Creative>? CreativeReceived;

    /// <summary>Sets an attribute of the player, which is sent with the next request.</summary>
    void SetAttribute<TValue>(string key, TValue value);

    void SetUserId(string? userId);
    Task<Creative[]> LoadPiggyBankCreativesAsync();

    /// <summary>Returns the running events. While the service is unavailable, returns those of its last response, or null.</summary>
    Task<EventsCurrentResponse?> LoadEvents();
}
