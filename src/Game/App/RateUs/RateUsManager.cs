using RateUsTrigger = Zorvane.Scripts.Managers.RateUsTriggerConfig.RateUsTrigger;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// Asks players whether they like the game, until they say yes or rate it with stars. Remote config determines when to
/// ask, for example after a new high score.
/// </summary>
public static class RateUsManager
{
    public const string TinyGem = "rate_us_tiny_gem";
    public const string SmallGem = "rate_us_small_gem";
    public const string JourneyAward = "rate_us_journey_award";
    public const string HighScoreMoreX = "rate_us_high_score_more_x";
    public const string AppStartXGameStartY = "rate_us_app_start_x_game_start_y";

    const int Never = -1;

    public static readonly PrefsValue<bool> RateUsRated = new("RateUsSuccess", false);

    static readonly PrefsValue<DateTime> rateUsShowingPreviousDate =
        new("rateUsShowingPreviousDate", DateTime.MinValue);

    /// <summary>
    /// The value of <see cref="PopupsGeneralShowManager.GameStartCount"/> when the player was last asked.
    /// </summary>
    static int previousGameStartCountForTriggers = Never;

    static RateUsManager() => Statics.OnReset(static () =>
    {
        ConditionsForRateUsTrigger = new();
        previousGameStartCountForTriggers = Never;
    });

    public static ConditionsForRateUsTrigger ConditionsForRateUsTrigger { get; private set; } = new();

    public static IJob CreateShowRateUsJob(RateUsTriggerType triggerType) => new SimpleJob(async () =>
    {
        if (ZorvaneNavigation.Instance is not { } navigation) return;

        var isReady = await ShowPopupJob.WaitUntilReadyForPopup(navigation.Stack.LastOrDefault());
        if (!isReady) return;

        var trigger = GetPendingTrigger(triggerType, PopupsGeneralShowManager.GameStartCount);
        ConditionsForRateUsTrigger.ResetConditions();
        if (trigger is null || CheckTriggerOnGameStartCount(triggerType)) return;

        rateUsShowingPreviousDate.Value = Time.Utc;
        previousGameStartCountForTriggers = PopupsGeneralShowManager.GameStartCount;
        await navigation.Push<RateUsScreen, RateUsScreenIntent>(new(trigger), animated: true).AwaitScreen();
    });

    /// <summary>Returns the trigger that currently applies, or null if the player should not be asked.</summary>
    /// <param name="gameStartCount">
    /// The value to assume for <see cref="PopupsGeneralShowManager.GameStartCount"/>.
    /// </param>
    public static RateUsTrigger? GetPendingTrigger(RateUsTriggerType triggerType, int gameStartCount)
    {
        if (RateUsRated) return null;

        var config = SDK.RemoteConfig.GetObject<RateUsTriggerConfig>("rate_us_popups");
        if (config?.Triggers is null) return null;

        var daysSinceLast = (Time.Utc - rateUsShowingPreviousDate).TotalDays;
        if (daysSinceLast < config.MinDaysSinceLastPopupExposure) return null;

        var name = TriggerNameByType(triggerType);
        if (name is null) return null;

        var candidates = config.Triggers.OfType<RateUsTrigger>().Where(trigger => trigger.TriggerName == name);
        return triggerType switch
        {
            RateUsTriggerType.RateUsHighScoreMoreX => candidates
                .OrderByDescending(static trigger => trigger.NewHighScoreMoreX)
                .FirstOrDefault(static trigger => trigger.NewHighScoreMoreX < LowestRecord),
            RateUsTriggerType.RateUsAppStartXGameStartY => candidates
                .Where(static trigger => trigger.AppStartX == PopupsGeneralShowManager.AppStartGeneralCount)
                .FirstOrDefault(trigger => trigger.GameStartY == gameStartCount),
            _ => candidates.FirstOrDefault(),
        };
    }

    static long LowestRecord => SavesManager.StatsInfo.Value.GetScoresSorted().Min(static best => best.Score);

    /// <summary>
    /// Returns the name that triggers of this type have in remote config, or null if the type's condition is not met.
    /// </summary>
    public static string? TriggerNameByType(RateUsTriggerType triggerType) => triggerType switch
    {
        RateUsTriggerType.RateUsTriggerAfterDC when ConditionsForRateUsTrigger.TinyGemWasAwarded => TinyGem,
        RateUsTriggerType.RateUsTriggerAfterDC when ConditionsForRateUsTrigger.SmallGemWasAwarded => SmallGem,
        RateUsTriggerType.RateUsJourneyAward when ConditionsForRateUsTrigger.JourneyRewardWasAwarded => JourneyAward,
        RateUsTriggerType.RateUsHighScoreMoreX when ConditionsForRateUsTrigger.HighScoreWasBeaten => HighScoreMoreX,
        RateUsTriggerType.RateUsAppStartXGameStartY => AppStartXGameStartY,
        _ => null,
    };

    /// <summary>
    /// Returns whether the player has already been asked since a game was last started or resumed. Always returns false
    /// for triggers about awards, which may ask again.
    /// </summary>
    public static bool CheckTriggerOnGameStartCount(RateUsTriggerType triggerType)
    {
        if (triggerType is RateUsTriggerType.RateUsTriggerAfterDC or RateUsTriggerType.RateUsJourneyAward) return false;
        return previousGameStartCountForTriggers == PopupsGeneralShowManager.GameStartCount;
    }

    /// <summary>
    /// Returns whether an interstitial may be shown. Returns false if the player is about to be asked for a rating and
    /// the trigger blocks interstitials.
    /// </summary>
    public static bool CheckRateUsInterstitialRestriction(string? adPlacementId)
    {
        var nextGameStartCount = PopupsGeneralShowManager.GameStartCount + 1;
        var trigger = Enum.GetValues<RateUsTriggerType>()
            .Select(type => GetPendingTrigger(type, nextGameStartCount))
            .FirstOrDefault(static pending => pending is not null);
        var isAllowed = trigger is not { BlockInterstitial: true };

        var rule = trigger is null ? "no trigger" : UIHelpers.SerializedValue(trigger);
        ZorvaneLogger.Log($"Checking rate us rule: {rule} -> {isAllowed}", ZorvaneLogger.Context.Ads);
        return isAllowed;
    }
}
