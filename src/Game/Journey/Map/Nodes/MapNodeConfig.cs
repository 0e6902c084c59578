namespace Zorvane.Scripts.Screens;

/// <summary>The data for a map element.</summary>
public readonly record struct MapNodeConfig
{
    public ProgressionEventNodeController.State State { get; init; }
    public SpecialLevelConfig.StyleVariant StyleVariant { get; init; }
    public int LevelNumber { get; init; }
    /// <summary>The level's rewards. Empty for the end of the path.</summary>
    public IReadOnlyList<LevelReward> Rewards { get; init; }
    /// <summary>The bundle that contains the reward templates.</summary>
    public string? AssetBundleRewards { get; init; }
    public ProgressionEventMapConfig? MapConfig { get; init; }
    public bool IsLastLevelNode { get; init; }
    /// <summary>Whether this is the end of the path rather than a level.</summary>
    public bool IsBannerNode { get; init; }
    /// <summary>The sound for the animation of a level that has just been won, or of the end of the path.</summary>
    public SoundEffectPlayer? CompleteSoundEffect { get; init; }
    /// <summary>Notifies the map element when the economy becomes active. Chests are hidden until then.</summary>
    public IEconomyInitializeHelper? Economy { get; init; }
}

/// <summary>Provides the data for the map elements.</summary>
public interface IMapNodeConfigProvider
{
    MapNodeConfig GetConfig(int levelNumber);
    /// <summary>
    /// Returns the state of a level, assuming that <paramref name="compareToLevel"/> is the next one to play.
    /// </summary>
    ProgressionEventNodeController.State GetNodeState(int level, int compareToLevel);
    SpecialLevelConfig.StyleVariant GetStyleVariantForNode(int levelNumber);
}
