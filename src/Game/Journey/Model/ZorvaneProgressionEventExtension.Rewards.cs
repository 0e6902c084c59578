namespace Zorvane.Scripts.Managers.ProgressEvents;

// How rewards look. Nothing shows them while the bundle is not there.
public static partial class ZorvaneProgressionEventExtension
{
    static IJourneyConfigManager? Looks => SingleInstance<ProgressionEventManager>.Instance?.ProgressionEventConfigManager;

    public static SceneObject? GetAwardTemplate(this LevelReward reward, string? rewardsBundleId) =>
        reward.GetAwardTemplate(Looks?.GetAwardsConfig(rewardsBundleId));

    public static SceneObject? GetAwardTemplate(this LevelReward reward, ProgressionEventAwardsConfig? awards) =>
        awards?.GetAwardTemplate(reward);

    /// <summary>The medallion as the map shows it on a level.</summary>
    public static Sprite? GetLevelNodeAwardShape(this LevelReward reward, string? rewardsBundleId) =>
        Looks?.GetLevelNodeAwardShape(reward, rewardsBundleId);
}
