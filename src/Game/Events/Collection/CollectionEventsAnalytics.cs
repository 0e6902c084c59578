namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>Reports what players do in collection events.</summary>
public sealed class CollectionEventsAnalytics
{
    public void Initialize() { }
}
