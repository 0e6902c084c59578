namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>The state of an event or objective. One that has ended without being completed counts as not scheduled.</summary>
public enum CollectEventState { NotScheduled, Scheduled, Active, Completed }
