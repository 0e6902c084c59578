using Corvantis.LiveOps;

namespace Zorvane.LiveOps;

/// <summary>The live-ops service: the shop's catalogue, timed events and offers, chosen for this player.</summary>
public interface ILiveOps
{
    void Init(string installId);

    /// <summary>Reports a named moment; the service may answer with a creative. It is kept until the service has it.</summary>
    bool Trigger(string trigger, Dictionary<string, object?>? arguments);

    Task<ShopResult> LoadShopAsync();
    Shop? Shop { get; }

    /// <summary>The creatives that wait to be shown.</summary>
    IReadOnlyList<Creative> Creatives { get; }

    ILiveOpsProcessDelegate? LiveOpsProcessDelegate { get; set; }
    bool DebugLogsEnabled { get; set; }

    /// <summary>Completes when the service has answered for the first time in this run.</summary>
    Task<bool> InitializedTcs { get; }

    event Action<Creative>? CreativeReceived;

    /// <summary>Tells a fact about the player, which goes out with the next request.</summary>
    void SetAttribute<TValue>(string key, TValue value);

    void SetUserId(string? userId);
    Task<Creative[]> LoadPiggyBankCreativesAsync();

    /// <summary>The running events; those of the last answer while the service is away, or none.</summary>
    Task<EventsCurrentResponse?> LoadEvents();
}
