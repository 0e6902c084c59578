namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>Stands in for the reports about collection events.</summary>
public sealed class CollectionEventsAnalytics
{
    public void Initialize() { }
}
