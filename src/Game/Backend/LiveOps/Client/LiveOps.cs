namespace Corvantis.LiveOps;

/// <summary>The client of the live-ops service. Only its switches and the process delegate may be used before <see cref="Init"/>.</summary>
public sealed partial class LiveOps
{
    public const string Version = "2.1.0-rc.11";

    public bool DebugLogsEnabled { get; set; }
    public ILiveOpsProcessDelegate? LiveOpsProcessDelegate { get; set; }
    public Shop? Shop => null;

    /// <summary>Ends with the first answer of the service; until then it is asked again and again.</summary>
    public Task Init(string installId)
    {
        return new TaskCompletionSource().Task;
    }

    public TriggerRequest Trigger(string trigger, Dictionary<string, object?>? arguments = null) => new();
    public void SetAttribute<T>(string key, T value) { }
    public void SetUserId(string? userId) { }
    public Task<ShopResult> LoadShopAsync() => Task.FromResult(new ShopResult());
    public Task<EventsCurrentResponse?> LoadEvents() => Task.FromResult<EventsCurrentResponse?>(null);
}
