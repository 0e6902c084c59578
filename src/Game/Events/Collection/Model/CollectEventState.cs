namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>How an event or an objective stands. One that ended unfinished counts as not scheduled.</summary>
public enum CollectEventState { NotScheduled, Scheduled, Active, Completed }
