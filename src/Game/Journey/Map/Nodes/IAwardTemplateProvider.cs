namespace Zorvane.Scripts.Screens;

/// <summary>Finds how a reward looks on the map.</summary>
public interface IAwardTemplateProvider
{
    /// <summary>Null for a reward that the map does not show.</summary>
    ProgressionEventAward? GetTemplate(LevelReward reward);
}

/// <summary>Asks the journey first, and then the program itself.</summary>
public sealed class AwardTemplateProvider(string? assetBundleRewards, ProgressionEventDefaultConfig builtIn) : IAwardTemplateProvider
{
    public ProgressionEventAward? GetTemplate(LevelReward reward) =>
        (reward.GetAwardTemplate(assetBundleRewards) ?? builtIn.awardsConfig.GetAwardTemplate(reward))?.Get<ProgressionEventAward>();
}
