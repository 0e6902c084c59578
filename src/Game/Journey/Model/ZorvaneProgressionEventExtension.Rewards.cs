namespace Zorvane.Scripts.Managers.ProgressEvents;

// The assets for rewards. All methods return null until the bundle is available.
public static partial class ZorvaneProgressionEventExtension
{
    static IJourneyConfigManager? ConfigManager => SingleInstance<ProgressionEventManager>.Instance?.ProgressionEventConfigManager;

    public static SceneObject? GetAwardTemplate(this LevelReward reward, string? rewardsBundleId) =>
        reward.GetAwardTemplate(ConfigManager?.GetAwardsConfig(rewardsBundleId));

    public static SceneObject? GetAwardTemplate(this LevelReward reward, ProgressionEventAwardsConfig? awards) =>
        awards?.GetAwardTemplate(reward);

    /// <summary>Returns the shape of the blossom at a won level that awards this medallion, or null for other rewards.</summary>
    public static Sprite? GetLevelNodeAwardShape(this LevelReward reward, string? rewardsBundleId) =>
        ConfigManager?.GetLevelNodeAwardShape(reward, rewardsBundleId);
}
