/// <summary>Persistent switches for testers.</summary>
public sealed class DebugOptions
{
    /// <summary>
    /// Whether interstitials may be shown. Does not affect mid-game ads and ads that the player has chosen to watch.
    /// </summary>
    public static PrefsValue<bool> AdsEnabled { get; } = new("DebugAdsEnabled", true);
    public static PrefsValue<bool> BannerAdsForceEnabled { get; } = Off("BannerAdsForceEnabled");

    /// <summary>
    /// Replaces the server's regular journeys with ones generated on this device. Their progress is saved separately.
    /// </summary>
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
    /// <summary>Generates the level of the daily challenge on this device, even if the server provides one.</summary>
    public static PrefsValue<bool> ForceOldDcLogic { get; } = Off("ForceOldDcLogic");
    public static PrefsValue<bool> DebugSingleCell { get; } = Off("DebugSingleCell");

    public static PrefsValue<bool> NewBadgeStyleEnabled { get; } = Off("NewBadgeStyleEnabled");
    /// <summary>
    /// Shows the next kind of score popup after each move, whatever the move achieved, so that testers see all of them.
    /// </summary>
    public static PrefsValue<bool> DebugScoreChangingInLoop { get; } = Off("DebugScoreChangingInLoop");
    public static PrefsValue<bool> AudioCustomClearSoundsEnabled { get; } = Off("AudioCustomClearSoundsEnabled");

    public PrefsValue<bool> LiveOpsDebugLogsEnabled { get; } = Off("LiveOpsDebugLogsEnabled");

    static PrefsValue<bool> Off(string key) => new(key, false);
}
