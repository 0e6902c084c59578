namespace Zorvane.Scripts.Managers;

/// <summary>Provides the journeys' assets and settings.</summary>
public interface IJourneyConfigManager
{
    /// <summary>
    /// Returns the journey's main assets. All asset methods return null until the bundle is available.
    /// </summary>
    ProgressionEventsConfig? GetMainConfig(string? assetBundleId);
    GemsConfigAssetsHolder? GetGemsConfig(string? assetBundleId);
    /// <summary>Returns the award assets. If the journey has no bundle for them, returns the built-in ones.</summary>
    ProgressionEventAwardsConfig? GetAwardsConfig(string? assetBundleId);
    /// <summary>
    /// Returns the shape of the blossom at a won level that awards this medallion, or null if there is none.
    /// </summary>
    Sprite? GetLevelNodeAwardShape(LevelReward reward, string? assetBundleId);
    ProgressionEventPopupsConfig? GetPopupsConfig(string? assetBundleId);

    UnlockJourneyType GetUnlockJourneyType();
    /// <summary>Returns the value of X in the unlock rule, such as the number of wins or hours.</summary>
    int GetXForUnlockJourney();
    /// <summary>
    /// Returns how long the awards page shows a finished journey before it announces the next one, in seconds.
    /// </summary>
    float GetNewJourneyPopupDelay();
}

/// <summary>How the journey is unlocked for a new player.</summary>
public enum UnlockJourneyType
{
    None = 0,
    WithXDailyChallengeWins = 1,
    XHoursAfterInstall = 2,
    XCalendarDaysAfterInstall = 3,
}
