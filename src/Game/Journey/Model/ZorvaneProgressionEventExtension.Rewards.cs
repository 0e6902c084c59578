namespace Zorvane.Scripts.Managers.ProgressEvents;

// Finds the assets for rewards.
public static partial class ZorvaneProgressionEventExtension
{
    static IJourneyConfigManager? ConfigManager =>
        SingleInstance<ProgressionEventManager>.Instance?.ProgressionEventConfigManager;

    public static SceneObject? GetAwardTemplate(this LevelReward reward, string? rewardsBundleId) =>
        reward.GetAwardTemplate(ConfigManager?.GetAwardsConfig(rewardsBundleId));

    public static SceneObject? GetAwardTemplate(this LevelReward reward, ProgressionEventAwardsConfig? awards) =>
        awards?.GetAwardTemplate(reward);

    /// <summary>
    /// Returns the shape of the blossom at a won level that awards this medallion, or null if there is none.
    /// </summary>
    public static Sprite? GetLevelNodeAwardShape(this LevelReward reward, string? rewardsBundleId) =>
        ConfigManager?.GetLevelNodeAwardShape(reward, rewardsBundleId);
}
