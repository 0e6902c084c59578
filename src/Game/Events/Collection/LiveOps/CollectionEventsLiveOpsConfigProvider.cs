using Corvantis.LiveOps;

namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>Provides the config of the collection events, converted from the current events of the live-ops service.</summary>
public sealed class CollectionEventsLiveOpsConfigProvider(EventLiveOpsConfigLoader baseLiveOpsConfigLoader) : IDisposable
{
    readonly BaseLiveOpsConfigProvider<EventsCurrentResponse> configProvider =
        new(baseLiveOpsConfigLoader, new SimpleStorageSavedValue<EventsCurrentResponse>("CollectXEvents", null!));

    public event Action? OnConfigChanged;

    /// <summary>Null until the first config has been loaded.</summary>
    public CollectionEventsConfig? Config { get; private set; }

    /// <summary>Starts with the last known config, which may come from an earlier launch.</summary>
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
            Log.Guard(() => events.Add(LiveOpsCollectXConfigConverter.ConvertEventModel(model)));   // a broken event affects only itself
        Config = new(events);
        OnConfigChanged?.Invoke();
    }

    public void Dispose() => baseLiveOpsConfigLoader.Dispose();
}
