namespace Zorvane.Scripts.Managers.CollectionEvents;

public interface ICollectionEventsViewConfigProvider
{
    CollectionEventsViewConfigProvider.ViewType GetViewType();
}

/// <summary>
/// Determines how games show the progress in collection events. If no event is active, keeps the style of the last
/// game.
/// </summary>
public sealed class CollectionEventsViewConfigProvider(ICollectionEventsManager events)
    : ICollectionEventsViewConfigProvider
{
    /// <summary>Whether the progress is shown only briefly after tiles have been collected, or always.</summary>
    public enum ViewType { OnProgress, AlwaysOn }

    public ViewType GetViewType()
    {
        if (events.GetFirstAvailableEvent() is { } collectEvent)
        {
            events.Model.SetProgressBarVisualType(collectEvent.Config.ProgressBarVisualType);
        }
        return events.Model.ProgressBarStyle;
    }
}
