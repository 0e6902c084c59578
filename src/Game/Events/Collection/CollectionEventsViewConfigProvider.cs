namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>Chooses how a game shows the progress of a collection event.</summary>
public sealed class CollectionEventsViewConfigProvider
{
    /// <summary>Shown for a moment when something was collected, or always.</summary>
    public enum ViewType { OnProgress, AlwaysOn }
}
