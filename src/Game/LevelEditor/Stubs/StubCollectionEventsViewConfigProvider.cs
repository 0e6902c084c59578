namespace Zorvane.Scripts.LevelEditor;

/// <summary>No event runs for which a test game could count.</summary>
public sealed class StubCollectionEventsViewConfigProvider : ICollectionEventsViewConfigProvider
{
    public CollectionEventsViewConfigProvider.ViewType GetViewType() => CollectionEventsViewConfigProvider.ViewType.OnProgress;
}
