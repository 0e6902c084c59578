/// <summary>Switches for testers, kept for the next start. Features read them whenever they need to know.</summary>
public sealed class DebugOptions
{
    /// <summary>Off: no adverts, except those that no rule can prevent.</summary>
    public static PrefsValue<bool> AdsEnabled { get; } = new("DebugAdsEnabled", true);
    public static PrefsValue<bool> BannerAdsForceEnabled { get; } = Off("BannerAdsForceEnabled");
    /// <summary>The journey takes its events from this computer and keeps their progress apart.</summary>
    public static PrefsValue<bool> LocalEventEnabled { get; } = Off("LocalEventEnabled");
    public static PrefsValue<bool> LocalBonusLevelsEnabled { get; } = Off("LocalBonusLevelsEnabled");
    /// <summary>The journey is open to every player.</summary>
    public static PrefsValue<bool> EventForceUnblocked { get; } = Off("EventForceUnblocked");
    public static PrefsValue<bool> ForceBonusLevelsUnlocked { get; } = Off("ForceBonusLevelsUnlocked");
    public static PrefsValue<bool> DisableActivationEvents { get; } = Off("DisableActivationEvents");
    public static PrefsValue<bool> TapAnyLevelNodeToPlay { get; } = Off("TapAnyLevelNodeToPlay");
    public static PrefsValue<bool> TapAnyBonusLevelNodeToPlay { get; } = Off("TapAnyBonusLevelNodeToPlay");
    public static PrefsValue<bool> ForceEnablePlayOn { get; } = Off("ForceEnablePlayOn");
    public static PrefsValue<bool> RotatesEnabled { get; } = Off("RotatesEnabled");
    public static PrefsValue<bool> AllShapesPlaceable { get; } = Off("AllShapesPlaceable");
    public static PrefsValue<bool> DisableOfflineGamesRule { get; } = Off("DisableOfflineGamesRule");
    /// <summary>The level of a day is made up, whatever the server sent.</summary>
    public static PrefsValue<bool> ForceOldDcLogic { get; } = Off("ForceOldDcLogic");
    public static PrefsValue<bool> DebugSingleCell { get; } = Off("DebugSingleCell");
    public static PrefsValue<bool> NewBadgeStyleEnabled { get; } = Off("NewBadgeStyleEnabled");
    /// <summary>Every move shows the next badge for a beaten score.</summary>
    public static PrefsValue<bool> DebugScoreChangingInLoop { get; } = Off("DebugScoreChangingInLoop");
    public static PrefsValue<bool> AudioCustomClearSoundsEnabled { get; } = Off("AudioCustomClearSoundsEnabled");

    public PrefsValue<bool> LiveOpsDebugLogsEnabled { get; } = Off("LiveOpsDebugLogsEnabled");

    static PrefsValue<bool> Off(string key) => new(key, false);
}
