namespace Zorvane.Scripts.Managers.CollectionEvents;

public interface ICollectionEventsViewConfigProvider
{
    CollectionEventsViewConfigProvider.ViewType GetViewType();
}

/// <summary>Chooses how a game shows the progress of a collection event: as the event wants that runs, or that ran last.</summary>
public sealed class CollectionEventsViewConfigProvider(ICollectionEventsManager events) : ICollectionEventsViewConfigProvider
{
    /// <summary>Shown for a moment when something was collected, or always.</summary>
    public enum ViewType { OnProgress, AlwaysOn }

    public ViewType GetViewType()
    {
        if (events.GetFirstAvailableEvent() is { } current) events.Model.SetProgressBarVisualType(current.Config.ProgressBarVisualType);
        return events.Model.ProgressBarStyle;
    }
}
