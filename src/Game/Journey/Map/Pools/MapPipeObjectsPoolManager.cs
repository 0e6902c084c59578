namespace Zorvane.Scripts.Screens;

/// <summary>Gives levels the pieces of the way that they bring along.</summary>
public sealed class MapPipeObjectsPoolManager(SceneObject parent, IMapPipeTemplateProvider templates)
    : AbstractComponentPoolsManager<MapPipeElementController, int>(parent)
{
    /// <summary>Null where the piece of another level reaches.</summary>
    public override MapPipeElementController? GetItem(int levelNumber) =>
        templates.GetTemplate(levelNumber) is { } template ? GetPoolForItem(template).Get() : null;
}
