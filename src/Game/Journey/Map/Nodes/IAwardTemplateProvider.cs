namespace Zorvane.Scripts.Screens;

/// <summary>Provides the templates for the rewards on the map.</summary>
public interface IAwardTemplateProvider
{
    /// <summary>Returns the template for a reward, or null if the map does not show it.</summary>
    ProgressionEventAward? GetTemplate(LevelReward reward);
}

/// <summary>Prefers the journey's own templates to the built-in ones.</summary>
public sealed class AwardTemplateProvider(string? assetBundleRewards, ProgressionEventDefaultConfig builtIn)
    : IAwardTemplateProvider
{
    public ProgressionEventAward? GetTemplate(LevelReward reward)
    {
        var template = reward.GetAwardTemplate(assetBundleRewards) ?? builtIn.awardsConfig.GetAwardTemplate(reward);
        return template?.Get<ProgressionEventAward>();
    }
}
