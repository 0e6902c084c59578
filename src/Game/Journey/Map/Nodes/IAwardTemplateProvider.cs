namespace Zorvane.Scripts.Screens;

/// <summary>Provides the templates for the rewards on the map.</summary>
public interface IAwardTemplateProvider
{
    /// <summary>Returns the template for a reward, or null if the map does not show it.</summary>
    ProgressionEventAward? GetTemplate(LevelReward reward);
}

/// <summary>Uses the templates from the journey's bundle, or the built-in ones if it has none.</summary>
public sealed class AwardTemplateProvider(string? assetBundleRewards, ProgressionEventDefaultConfig builtIn) : IAwardTemplateProvider
{
    public ProgressionEventAward? GetTemplate(LevelReward reward) =>
        (reward.GetAwardTemplate(assetBundleRewards) ?? builtIn.awardsConfig.GetAwardTemplate(reward))?.Get<ProgressionEventAward>();
}
