using Corvantis.LiveOps;

namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>Provides the collection event config, converted from the events of the live-ops service.</summary>
public sealed class CollectionEventsLiveOpsConfigProvider(EventLiveOpsConfigLoader baseLiveOpsConfigLoader)
    : IDisposable
{
    readonly BaseLiveOpsConfigProvider<EventsCurrentResponse> configProvider =
        new(baseLiveOpsConfigLoader, new SimpleStorageSavedValue<EventsCurrentResponse>("CollectXEvents", null!));

    public event Action? OnConfigChanged;

    /// <summary>Null until <see cref="LoadConfig"/> is first called.</summary>
    public CollectionEventsConfig? Config { get; private set; }

    /// <summary>Loads the last known config, which may come from an earlier launch, and listens for updates.</summary>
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
        {
            // A broken event must not affect others.
            Log.Guard(() => events.Add(LiveOpsCollectXConfigConverter.ConvertEventModel(model)));
        }

        Config = new(events);
        OnConfigChanged?.Invoke();
    }

    public void Dispose() => baseLiveOpsConfigLoader.Dispose();
}
