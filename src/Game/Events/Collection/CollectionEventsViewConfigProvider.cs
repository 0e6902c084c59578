namespace Zorvane.Scripts.Managers.CollectionEvents;

public interface ICollectionEventsViewConfigProvider
{
    CollectionEventsViewConfigProvider.ViewType GetViewType();
}

/// <summary>Chooses how a game shows the progress of a collection event, by the event that runs.</summary>
public sealed class CollectionEventsViewConfigProvider(CollectionEventsManager events) : ICollectionEventsViewConfigProvider
{
    /// <summary>Shown for a moment when something was collected, or always.</summary>
    public enum ViewType { OnProgress, AlwaysOn }

    public ViewType GetViewType() => events.GetFirstAvailableEvent()?.Config.ProgressBarVisualType ?? ViewType.OnProgress;
}
