namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>A step of an event's objective was filled.</summary>
public readonly record struct StepCompletedArgs(CollectEvent CollectEvent, Objective Objective, Step Step);
