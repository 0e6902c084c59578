namespace Zorvane.Scripts.Screens;

/// <summary>Pools the path segments.</summary>
public sealed class MapPipeObjectsPoolManager(SceneObject parent, IMapPipeTemplateProvider templates)
    : AbstractComponentPoolsManager<MapPipeElementController, int>(parent)
{
    /// <summary>Returns null if the level is covered by the segment of another one.</summary>
    public override MapPipeElementController? GetItem(int levelNumber) =>
        templates.GetTemplate(levelNumber) is { } template ? GetPoolForItem(template).Get() : null;
}
