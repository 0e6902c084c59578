using System.Globalization;

namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>What a journey gives its players. Levels name an award by its place in the list.</summary>
public sealed class ProgressionEventAwardsConfig : Asset, IAssetBuildReport
{
    public SceneObject[] awards = [];
    /// <summary>How each award looks on the map before it is won.</summary>
    public Sprite[] awardLevelNodeShapes = [];
    /// <summary>Holds coins.</summary>
    public SceneObject? chestAward;

    /// <summary>Null for a reward that has no picture of its own here.</summary>
    public SceneObject? GetAwardTemplate(LevelReward reward)
    {
        if (reward.Type == "coins") return chestAward;
        if (reward.Type != LevelReward.Medallion) return null;
        if (TryFindIndex(reward.Value, awards.Length, out var index)) return awards[index];
        ZorvaneLogger.LogError($"Cant create award {index}, {Name} has only {awards.Length} awards!", ZorvaneLogger.Context.Config);
        return null;
    }

    public Sprite? GetLevelNodeAwardShape(string? awardIndex) =>
        TryFindIndex(awardIndex, awardLevelNodeShapes.Length, out var index) ? awardLevelNodeShapes[index] : null;

    public object AssetInfo() => $"Awards ids : [0 - {awards.Length - 1}]";
    public bool IsValid() => awards.Length > 0;

    static bool TryFindIndex(string? text, int count, out int index) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out index) && index >= 0 && index < count;
}
