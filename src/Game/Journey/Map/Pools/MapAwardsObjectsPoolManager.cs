namespace Zorvane.Scripts.Screens;

/// <summary>Pools the awards on the map.</summary>
public sealed class MapAwardsObjectsPoolManager(SceneObject parent, IAwardTemplateProvider templates)
    : AbstractComponentPoolsManager<ProgressionEventAward, LevelReward>(parent)
{
    /// <summary>Returns an award from the pool, or null if the map does not show the reward.</summary>
    public override ProgressionEventAward? GetItem(LevelReward reward) =>
        templates.GetTemplate(reward) is { } template ? GetPoolForItem(template).Get() : null;
}
