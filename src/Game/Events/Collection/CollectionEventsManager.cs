namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>Runs the collection events.</summary>
public sealed class CollectionEventsManager
{
    public void Initialize() { }
}
