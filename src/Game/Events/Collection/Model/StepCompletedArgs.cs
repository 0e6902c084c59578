namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>Describes a step of an objective that has been completed.</summary>
public readonly record struct StepCompletedArgs(CollectEvent CollectEvent, Objective Objective, Step Step);
