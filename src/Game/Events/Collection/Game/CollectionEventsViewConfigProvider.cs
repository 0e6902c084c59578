namespace Zorvane.Scripts.Managers.CollectionEvents;

public interface ICollectionEventsViewConfigProvider
{
    CollectionEventsViewConfigProvider.ViewType GetViewType();
}

/// <summary>Determines how a game shows the progress of a collection event: as configured for the active or else the last event.</summary>
public sealed class CollectionEventsViewConfigProvider(ICollectionEventsManager events) : ICollectionEventsViewConfigProvider
{
    /// <summary>Whether the progress is shown briefly after something was collected, or always.</summary>
    public enum ViewType { OnProgress, AlwaysOn }

    public ViewType GetViewType()
    {
        if (events.GetFirstAvailableEvent() is { } current) events.Model.SetProgressBarVisualType(current.Config.ProgressBarVisualType);
        return events.Model.ProgressBarStyle;
    }
}
