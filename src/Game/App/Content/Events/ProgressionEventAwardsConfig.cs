using System.Globalization;

namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>The medallions and the chest that a journey awards. Levels refer to the medallions by index.</summary>
public sealed class ProgressionEventAwardsConfig : Asset, IAssetBuildReport
{
    public SceneObject[] awards = [];
    /// <summary>
    /// The shapes of the blossoms at won levels with a medallion, in the order of <see cref="awards"/>.
    /// </summary>
    public Sprite[] awardLevelNodeShapes = [];
    /// <summary>The chest for coin rewards.</summary>
    public SceneObject? chestAward;

    /// <summary>Returns the template for a reward, or null if there is none.</summary>
    public SceneObject? GetAwardTemplate(LevelReward reward)
    {
        if (reward.Type == "coins") return chestAward;
        if (reward.Type != LevelReward.Medallion) return null;
        if (TryFindIndex(reward.Value, awards.Length, out var index)) return awards[index];

        ZorvaneLogger.LogError(
            $"Cant create award {index}, {Name} has only {awards.Length} awards!", ZorvaneLogger.Context.Config);
        return null;
    }

    public Sprite? GetLevelNodeAwardShape(string? awardIndex) =>
        TryFindIndex(awardIndex, awardLevelNodeShapes.Length, out var index) ? awardLevelNodeShapes[index] : null;

    public object AssetInfo() => $"Awards ids : [0 - {awards.Length - 1}]";
    public bool IsValid() => awards.Length > 0;

    static bool TryFindIndex(string? text, int count, out int index) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out index) && index >= 0 && index < count;
}
