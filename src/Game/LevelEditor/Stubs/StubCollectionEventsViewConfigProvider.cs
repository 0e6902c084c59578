namespace Zorvane.Scripts.LevelEditor;

/// <summary>Returns the default view type, because test games have no collection events.</summary>
public sealed class StubCollectionEventsViewConfigProvider : ICollectionEventsViewConfigProvider
{
    public CollectionEventsViewConfigProvider.ViewType GetViewType() =>
        CollectionEventsViewConfigProvider.ViewType.OnProgress;
}
