/*
 * Lets code that depends on live ops run without a server: the load methods complete at once with
 * empty results, and triggers report false. InitializedTcs stays pending even after Init, so code
 * that awaits it does not continue.
 */
using Corvantis.LiveOps;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>A live-ops service without a shop, events or offers, for test games.</summary>
public sealed class StubLiveOps : ILiveOps
{
    public event Action<Creative>? CreativeReceived { add { } remove { } }

    public Shop? Shop => null;
    public IReadOnlyList<Creative> Creatives => [];
    /// <summary>
    /// Stored for the caller only. Nothing in this class calls the delegate.
    /// </summary>
    public ILiveOpsProcessDelegate? LiveOpsProcessDelegate { get; set; }
    public bool DebugLogsEnabled { get; set; }
    /// <summary>Never completes.</summary>
    public Task<bool> InitializedTcs { get; } = new TaskCompletionSource<bool>().Task;

    public void Init(string installId) { }
    public void SetUserId(string? userId) { }
    public void SetAttribute<TValue>(string key, TValue value) { }
    public bool Trigger(string trigger, Dictionary<string, object?>? arguments) => false;
    /// <summary>
    /// The result is the default value of ShopResult, so callers must cope with one that carries no
    /// shop.
    /// </summary>
    public Task<ShopResult> LoadShopAsync() => Task.FromResult(default(ShopResult));
    public Task<Creative[]> LoadPiggyBankCreativesAsync() => Task.FromResult<Creative[]>([]);
    public Task<EventsCurrentResponse?> LoadEvents() => Task.FromResult<EventsCurrentResponse?>(null);
}
