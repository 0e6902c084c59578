namespace Zorvane.Scripts.Screens;

/// <summary>Pools the path segments.</summary>
public sealed class MapPipeObjectsPoolManager(SceneObject parent, IMapPipeTemplateProvider templates)
    : AbstractComponentPoolsManager<MapPipeElementController, int>(parent)
{
    /// <summary>Returns the path segment for a level, or null if another level's segment covers it.</summary>
    public override MapPipeElementController? GetItem(int levelNumber) =>
        templates.GetTemplate(levelNumber) is { } template ? GetPoolForItem(template).Get() : null;
}
