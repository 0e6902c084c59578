/*
 * Assembles the settings a map node is initialised with, joining fixed values from the constructor
 * with the active journey's data for one level. GetConfig takes the state from GetNodeState and
 * the style from GetStyleVariantForNode; style and rewards both depend on FindLevel. Nothing is
 * cached here, so each call looks the level up again.
 */
using State = Zorvane.Scripts.UI.BundleObject.ProgressionEventNodeController.State;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Reads the data from the active journey. Newly won levels do not appear as won until the map animates the progress.
/// </summary>
public sealed class MapNodeConfigProvider(MapNodeConfigProvider.MapNodeConfigProviderConfig config)
    : IMapNodeConfigProvider
{
    public sealed record MapNodeConfigProviderConfig
    {
        public required IJourneyManager EventManager { get; init; }
        public required IMapViewInfoProvider MapViewInfoProvider { get; init; }
        public required int LevelsCount { get; init; }
        public ProgressionEventMapConfig? MapConfig { get; init; }
        public string? AssetBundleRewards { get; init; }
        public SoundEffectPlayer? LevelCompleteSoundEffect { get; init; }
        public SoundEffectPlayer? EventCompleteSoundEffect { get; init; }
        public IEconomyInitializeHelper? Economy { get; init; }
    }

    public MapNodeConfig GetConfig(int levelNumber)
    {
        // The number after the last level stands for the banner, which also counts as a last-level
        // node: with 30 levels, 30 is only the last level, while 31 is both.
        var isBanner = levelNumber > config.LevelsCount;
        return new()
        {
            LevelNumber = levelNumber,
            State = GetNodeState(levelNumber, config.MapViewInfoProvider.LastAnimatedLevel),
            StyleVariant = GetStyleVariantForNode(levelNumber),
            Rewards = FindLevel(levelNumber)?.Rewards ?? [],
            AssetBundleRewards = config.AssetBundleRewards,
            MapConfig = config.MapConfig,
            IsLastLevelNode = levelNumber >= config.LevelsCount,
            IsBannerNode = isBanner,
            CompleteSoundEffect = isBanner ? config.EventCompleteSoundEffect : config.LevelCompleteSoundEffect,
            Economy = config.Economy,
        };
    }

    /// <summary>
    /// The compared level itself is the one to play next: against 5, level 4 is Completed, 5 is
    /// Available and 6 is Off.
    /// </summary>
    public State GetNodeState(int level, int compareToLevel) =>
        level < compareToLevel ? State.Completed
        : level == compareToLevel ? State.Available
        : State.Off;

    public SpecialLevelConfig.StyleVariant GetStyleVariantForNode(int levelNumber)
    {
        if (FindLevel(levelNumber)?.Config is not NewGameLogicProvider rules)
        {
            return SpecialLevelConfig.StyleVariant.None;
        }

        // The null-forgiving operator relies on the check above, because FindLevel finds a level
        // only while a journey is active.
        var eventConfig = config.EventManager.ActiveProgressionEventData!.EventData.Config;
        return rules.GetSpecialLevelConfigByAvailability(eventConfig.SpecialLevel).Map;
    }

    /// <summary>
    /// Null without an active journey, which the callers turn into no rewards and no style.
    /// </summary>
    Level<IGameLogicComponentsProvider>? FindLevel(int levelNumber) =>
        config.EventManager.ActiveProgressionEventData?.GetLevelInfo(levelNumber);
}
