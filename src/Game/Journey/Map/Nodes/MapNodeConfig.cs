namespace Zorvane.Scripts.Screens;

/// <summary>What a level shows on the map now.</summary>
public readonly record struct MapNodeConfig
{
    public ProgressionEventNodeController.State State { get; init; }
    public SpecialLevelConfig.StyleVariant StyleVariant { get; init; }
    public int LevelNumber { get; init; }
    /// <summary>None at the end of the way.</summary>
    public IReadOnlyList<LevelReward> Rewards { get; init; }
    /// <summary>The bundle that gives the rewards their look.</summary>
    public string? AssetBundleRewards { get; init; }
    public ProgressionEventMapConfig? MapConfig { get; init; }
    public bool IsLastLevelNode { get; init; }
    /// <summary>It is no level, but the end of the way.</summary>
    public bool IsBannerNode { get; init; }
    /// <summary>Sounds when the player sees the level won.</summary>
    public SoundEffectPlayer? CompleteSoundEffect { get; init; }
    /// <summary>Without coins there are no chests.</summary>
    public IEconomyInitializeHelper? Economy { get; init; }
}

/// <summary>Tells the map what its levels show.</summary>
public interface IMapNodeConfigProvider
{
    MapNodeConfig GetConfig(int levelNumber);
    /// <summary>The state of a level while another one is next.</summary>
    ProgressionEventNodeController.State GetNodeState(int level, int compareToLevel);
    SpecialLevelConfig.StyleVariant GetStyleVariantForNode(int levelNumber);
}
