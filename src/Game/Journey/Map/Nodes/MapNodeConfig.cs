namespace Zorvane.Scripts.Screens;

/// <summary>The data that a map element shows.</summary>
public readonly record struct MapNodeConfig
{
    public ProgressionEventNodeController.State State { get; init; }
    public SpecialLevelConfig.StyleVariant StyleVariant { get; init; }
    public int LevelNumber { get; init; }
    /// <summary>Empty at the end of the path.</summary>
    public IReadOnlyList<LevelReward> Rewards { get; init; }
    /// <summary>The bundle with the templates of the rewards.</summary>
    public string? AssetBundleRewards { get; init; }
    public ProgressionEventMapConfig? MapConfig { get; init; }
    public bool IsLastLevelNode { get; init; }
    /// <summary>Whether this is the end of the path and not a level.</summary>
    public bool IsBannerNode { get; init; }
    /// <summary>Played when the map shows the level as won.</summary>
    public SoundEffectPlayer? CompleteSoundEffect { get; init; }
    /// <summary>Needed because chests are hidden until the economy is active.</summary>
    public IEconomyInitializeHelper? Economy { get; init; }
}

/// <summary>Provides the data of the map elements.</summary>
public interface IMapNodeConfigProvider
{
    MapNodeConfig GetConfig(int levelNumber);
    /// <summary>Returns the state of a level if <paramref name="compareToLevel"/> is the next one to play.</summary>
    ProgressionEventNodeController.State GetNodeState(int level, int compareToLevel);
    SpecialLevelConfig.StyleVariant GetStyleVariantForNode(int levelNumber);
}
