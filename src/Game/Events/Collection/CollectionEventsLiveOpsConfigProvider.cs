namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>Stands in for the collection events of the live-ops service: there are none.</summary>
public sealed class CollectionEventsLiveOpsConfigProvider
{
    public void Initialize() { }
}
