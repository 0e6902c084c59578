/// <summary>Persistent switches for testers. Features read them on each use, so changes apply immediately.</summary>
public sealed class DebugOptions
{
    /// <summary>If off, no interstitials are shown, except for placements that bypass the pacing rules.</summary>
    public static PrefsValue<bool> AdsEnabled { get; } = new("DebugAdsEnabled", true);
    public static PrefsValue<bool> BannerAdsForceEnabled { get; } = Off("BannerAdsForceEnabled");
    /// <summary>Loads the journey's events from this computer instead of the server, and saves their progress separately.</summary>
    public static PrefsValue<bool> LocalEventEnabled { get; } = Off("LocalEventEnabled");
    public static PrefsValue<bool> LocalBonusLevelsEnabled { get; } = Off("LocalBonusLevelsEnabled");
    /// <summary>Unlocks the journey regardless of its unlock conditions.</summary>
    public static PrefsValue<bool> EventForceUnblocked { get; } = Off("EventForceUnblocked");
    public static PrefsValue<bool> ForceBonusLevelsUnlocked { get; } = Off("ForceBonusLevelsUnlocked");
    public static PrefsValue<bool> DisableActivationEvents { get; } = Off("DisableActivationEvents");
    public static PrefsValue<bool> TapAnyLevelNodeToPlay { get; } = Off("TapAnyLevelNodeToPlay");
    public static PrefsValue<bool> TapAnyBonusLevelNodeToPlay { get; } = Off("TapAnyBonusLevelNodeToPlay");
    public static PrefsValue<bool> ForceEnablePlayOn { get; } = Off("ForceEnablePlayOn");
    public static PrefsValue<bool> RotatesEnabled { get; } = Off("RotatesEnabled");
    public static PrefsValue<bool> AllShapesPlaceable { get; } = Off("AllShapesPlaceable");
    public static PrefsValue<bool> DisableOfflineGamesRule { get; } = Off("DisableOfflineGamesRule");
    /// <summary>Always generates the daily challenge level instead of using the server's.</summary>
    public static PrefsValue<bool> ForceOldDcLogic { get; } = Off("ForceOldDcLogic");
    public static PrefsValue<bool> DebugSingleCell { get; } = Off("DebugSingleCell");
    public static PrefsValue<bool> NewBadgeStyleEnabled { get; } = Off("NewBadgeStyleEnabled");
    /// <summary>Cycles through the badges for beaten scores, one per move.</summary>
    public static PrefsValue<bool> DebugScoreChangingInLoop { get; } = Off("DebugScoreChangingInLoop");
    public static PrefsValue<bool> AudioCustomClearSoundsEnabled { get; } = Off("AudioCustomClearSoundsEnabled");

    public PrefsValue<bool> LiveOpsDebugLogsEnabled { get; } = Off("LiveOpsDebugLogsEnabled");

    static PrefsValue<bool> Off(string key) => new(key, false);
}
