namespace Zorvane.Scripts.Screens;

/// <summary>Gives rewards their looks.</summary>
public sealed class MapAwardsObjectsPoolManager(SceneObject parent, IAwardTemplateProvider templates)
    : AbstractComponentPoolsManager<ProgressionEventAward, LevelReward>(parent)
{
    /// <summary>Null for a reward that the map does not show.</summary>
    public override ProgressionEventAward? GetItem(LevelReward reward) =>
        templates.GetTemplate(reward) is { } template ? GetPoolForItem(template).Get() : null;
}
