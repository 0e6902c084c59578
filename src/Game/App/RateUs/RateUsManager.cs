using RateUsTrigger = Zorvane.Scripts.Managers.RateUsTriggerConfig.RateUsTrigger;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// Asks players to rate the game when something went well, at the moments that remote configuration names, and never again after a good
/// answer.
/// </summary>
public static class RateUsManager
{
    public const string
        TinyGem = "rate_us_tiny_gem", SmallGem = "rate_us_small_gem", JourneyAward = "rate_us_journey_award",
        HighScoreMoreX = "rate_us_high_score_more_x", AppStartXGameStartY = "rate_us_app_start_x_game_start_y";

    const int Never = -1;

    public static readonly PrefsValue<bool> RateUsRated = new("RateUsSuccess", false);
    static readonly PrefsValue<DateTime> rateUsShowingPreviousDate = new("rateUsShowingPreviousDate", DateTime.MinValue);

    /// <summary>The number of games in this run when the question was last asked.</summary>
    static int previousGameStartCountForTriggers = Never;

    static RateUsManager() => Statics.OnReset(static () =>
    {
        ConditionsForRateUsTrigger = new();
        previousGameStartCountForTriggers = Never;
    });

    public static ConditionsForRateUsTrigger ConditionsForRateUsTrigger { get; private set; } = new();

    public static IJob CreateShowRateUsJob(RateUsTriggerType triggerType) => new SimpleJob(async () =>
    {
        if (ZorvaneNavigation.Instance is not { } navigation) return;   // a designer's game asks nothing
        if (!await ShowPopupJob.IsStillInFrontWhenOpen(navigation.Stack.LastOrDefault())) return;
        var trigger = GetPendingTrigger(triggerType, PopupsGeneralShowManager.GameStartCount);
        ConditionsForRateUsTrigger.ResetConditions();
        if (trigger is null || CheckTriggerOnGameStartCount(triggerType)) return;
        rateUsShowingPreviousDate.Value = Time.Utc;
        previousGameStartCountForTriggers = PopupsGeneralShowManager.GameStartCount;
        await navigation.Push<RateUsScreen, RateUsScreenIntent>(new(trigger), animated: true).AwaitScreen();
    });

    /// <summary>What lets the question be asked at this moment, after so many games of this run.</summary>
    public static RateUsTrigger? GetPendingTrigger(RateUsTriggerType triggerType, int gameStartCount)
    {
        if (RateUsRated) return null;
        if (SDK.RemoteConfig.GetObject<RateUsTriggerConfig>("rate_us_popups") is not { Triggers: { } triggers } config) return null;
        if ((Time.Utc - rateUsShowingPreviousDate).TotalDays < config.MinDaysSinceLastPopupExposure) return null;
        var name = TriggerNameByType(triggerType);
        var candidates = triggers.OfType<RateUsTrigger>().Where(trigger => name is not null && trigger.TriggerName == name);
        return triggerType switch
        {
            RateUsTriggerType.RateUsHighScoreMoreX => candidates
                .OrderByDescending(static trigger => trigger.NewHighScoreMoreX)
                .FirstOrDefault(static trigger => trigger.NewHighScoreMoreX < LowestRecord),
            RateUsTriggerType.RateUsAppStartXGameStartY => candidates.FirstOrDefault(trigger =>
                trigger.AppStartX == PopupsGeneralShowManager.AppStartGeneralCount && trigger.GameStartY == gameStartCount),
            _ => candidates.FirstOrDefault(),
        };
    }

    static long LowestRecord => SavesManager.StatsInfo.Value.GetScoresSorted().Min(static best => best.Score);

    /// <summary>What remote configuration calls the moment; null while nothing has happened that makes it one.</summary>
    public static string? TriggerNameByType(RateUsTriggerType triggerType) => triggerType switch
    {
        RateUsTriggerType.RateUsTriggerAfterDC when ConditionsForRateUsTrigger.TinyGemWasAwarded => TinyGem,
        RateUsTriggerType.RateUsTriggerAfterDC when ConditionsForRateUsTrigger.SmallGemWasAwarded => SmallGem,
        RateUsTriggerType.RateUsJourneyAward when ConditionsForRateUsTrigger.JourneyRewardWasAwarded => JourneyAward,
        RateUsTriggerType.RateUsHighScoreMoreX when ConditionsForRateUsTrigger.HighScoreWasBeaten => HighScoreMoreX,
        RateUsTriggerType.RateUsAppStartXGameStartY => AppStartXGameStartY,
        _ => null,
    };

    /// <summary>Whether the question was already asked since the last game began. For awards it may be asked again.</summary>
    public static bool CheckTriggerOnGameStartCount(RateUsTriggerType triggerType) =>
        triggerType is RateUsTriggerType.RateUsHighScoreMoreX or RateUsTriggerType.RateUsAppStartXGameStartY
        && previousGameStartCountForTriggers == PopupsGeneralShowManager.GameStartCount;

    /// <summary>Whether an interstitial may come: not if the question comes at the next game and wants no advert beside it.</summary>
    public static bool CheckRateUsInterstitialRestriction(string? adPlacementId)
    {
        var trigger = Enum.GetValues<RateUsTriggerType>()
            .Select(static type => GetPendingTrigger(type, PopupsGeneralShowManager.GameStartCount + 1))
            .FirstOrDefault(static pending => pending is not null);
        var allowed = trigger is not { BlockInterstitial: true };
        ZorvaneLogger.Log(
            $"Checking rate us rule: {(trigger is null ? "no trigger" : UIHelpers.SerializedValue(trigger))} -> {allowed}",
            ZorvaneLogger.Context.Ads);
        return allowed;
    }
}
