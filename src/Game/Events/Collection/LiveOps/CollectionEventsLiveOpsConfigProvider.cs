using Corvantis.LiveOps;

namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>Turns what the live-ops service tells of the running events into their configuration, whenever that is new.</summary>
public sealed class CollectionEventsLiveOpsConfigProvider(EventLiveOpsConfigLoader baseLiveOpsConfigLoader) : IDisposable
{
    readonly BaseLiveOpsConfigProvider<EventsCurrentResponse> configProvider =
        new(baseLiveOpsConfigLoader, new SimpleStorageSavedValue<EventsCurrentResponse>("CollectXEvents", null!));

    public event Action? OnConfigChanged;

    /// <summary>Null until the first configuration was read.</summary>
    public CollectionEventsConfig? Config { get; private set; }

    /// <summary>Begins with what was told last, also in an earlier run.</summary>
    public void Initialize()
    {
        configProvider.Init();
        baseLiveOpsConfigLoader.Init();
        LoadConfig();
        configProvider.ConfigLoaded += LoadConfig;
    }

    public void LoadConfig()
    {
        List<EventConfig> events = [];
        foreach (var model in configProvider.GetConfig()?.Events ?? [])
            Log.Guard(() => events.Add(LiveOpsCollectXConfigConverter.ConvertEventModel(model)));   // a broken one costs only itself
        Config = new(events);
        OnConfigChanged?.Invoke();
    }

    public void Dispose() => baseLiveOpsConfigLoader.Dispose();
}
