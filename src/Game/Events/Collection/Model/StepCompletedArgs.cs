namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>Describes a completed step of an objective.</summary>
public readonly record struct StepCompletedArgs(CollectEvent CollectEvent, Objective Objective, Step Step);
