namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>Stands in for the collection events: none runs.</summary>
public sealed class CollectionEventsManager
{
    public event Action<StepCompletedArgs>? OnStepCompleted { add { } remove { } }

    public void Initialize() { }
    public CollectEvent? GetFirstAvailableEvent() => null;
    public Objective? GetFirstAvailableObjective() => null;
}
