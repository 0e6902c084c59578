namespace Zorvane.Scripts.Managers;

/// <summary>The looks of the journeys and the rules by which they open.</summary>
public interface IJourneyConfigManager
{
    /// <summary>Map and popups; null while the bundle is not there, as with all looks.</summary>
    ProgressionEventsConfig? GetMainConfig(string? assetBundleId);
    GemsConfigAssetsHolder? GetGemsConfig(string? assetBundleId);
    /// <summary>Those that come with the program for a journey that has no bundle of its own.</summary>
    ProgressionEventAwardsConfig? GetAwardsConfig(string? assetBundleId);
    /// <summary>The medallion as the map shows it on a level; null for any other reward.</summary>
    Sprite? GetLevelNodeAwardShape(LevelReward reward, string? assetBundleId);
    ProgressionEventPopupsConfig? GetPopupsConfig(string? assetBundleId);

    UnlockJourneyType GetUnlockJourneyType();
    /// <summary>The number in the rule by which the journey opens.</summary>
    int GetXForUnlockJourney();
    /// <summary>In seconds.</summary>
    float GetNewJourneyPopupDelay();
}

/// <summary>How the journey opens to a new player.</summary>
public enum UnlockJourneyType { None = 0, WithXDailyChallengeWins = 1, XHoursAfterInstall = 2, XCalendarDaysAfterInstall = 3 }
