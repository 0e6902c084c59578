namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>Brings the collection events from the live-ops service.</summary>
public sealed class CollectionEventsLiveOpsConfigProvider
{
    public void Initialize() { }
}
