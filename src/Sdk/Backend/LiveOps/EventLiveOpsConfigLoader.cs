using Corvantis.LiveOps;

namespace Zorvane.LiveOps;

/// <summary>Keeps asking for the timed events that run now.</summary>
public sealed class EventLiveOpsConfigLoader(ILiveOps liveOps, LazyInject<AppLifecycleHelper> lifecycleHelper, SignalBus signalBus)
    : BaseLiveOpsConfigLoader<EventsCurrentResponse>(liveOps, lifecycleHelper, signalBus)
{
    protected override Task<EventsCurrentResponse?> MakeRequest() => LiveOps.LoadEvents();
}
