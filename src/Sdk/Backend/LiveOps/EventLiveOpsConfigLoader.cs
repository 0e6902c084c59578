/*
 * Supplies the base loader with its request. The task from LoadEvents is passed on unchanged, so a
 * null response reaches the base class.
 */
using Corvantis.LiveOps;

namespace Zorvane.LiveOps;

/// <summary>Loads the timed events from the live-ops service.</summary>
public sealed class EventLiveOpsConfigLoader(
    ILiveOps liveOps,
    LazyInject<AppLifecycleHelper> lifecycleHelper,
    SignalBus signalBus)
    : BaseLiveOpsConfigLoader<EventsCurrentResponse>(liveOps, lifecycleHelper, signalBus)
{
    protected override Task<EventsCurrentResponse?> MakeRequest() => LiveOps.LoadEvents();
}
