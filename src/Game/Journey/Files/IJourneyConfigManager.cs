namespace Zorvane.Scripts.Managers;

/// <summary>Provides the assets of journeys and the rules for unlocking them.</summary>
public interface IJourneyConfigManager
{
    /// <summary>Returns the assets for the map and popups. Like all assets here, they are null while the bundle is not available.</summary>
    ProgressionEventsConfig? GetMainConfig(string? assetBundleId);
    GemsConfigAssetsHolder? GetGemsConfig(string? assetBundleId);
    /// <summary>Returns the awards; those shipped with the game if the journey has no bundle of its own.</summary>
    ProgressionEventAwardsConfig? GetAwardsConfig(string? assetBundleId);
    /// <summary>Returns the medallion's icon for a level on the map; null for other rewards.</summary>
    Sprite? GetLevelNodeAwardShape(LevelReward reward, string? assetBundleId);
    ProgressionEventPopupsConfig? GetPopupsConfig(string? assetBundleId);

    UnlockJourneyType GetUnlockJourneyType();
    /// <summary>Returns the number X of the unlock rule.</summary>
    int GetXForUnlockJourney();
    /// <summary>Returns the delay in seconds.</summary>
    float GetNewJourneyPopupDelay();
}

/// <summary>How the journey is unlocked for a new player.</summary>
public enum UnlockJourneyType { None = 0, WithXDailyChallengeWins = 1, XHoursAfterInstall = 2, XCalendarDaysAfterInstall = 3 }
