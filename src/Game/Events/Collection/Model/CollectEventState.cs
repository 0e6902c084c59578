namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>
/// The state of an event or objective. If it has ended without being completed, it counts as not scheduled.
/// </summary>
public enum CollectEventState { NotScheduled, Scheduled, Active, Completed }
