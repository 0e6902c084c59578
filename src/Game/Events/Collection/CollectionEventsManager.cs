namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>Stands in for the collection events: none runs.</summary>
public sealed class CollectionEventsManager
{
    public void Initialize() { }
    public CollectEvent? GetFirstAvailableEvent() => null;
}
