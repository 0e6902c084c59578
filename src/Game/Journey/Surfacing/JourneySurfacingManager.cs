namespace Zorvane.Scripts.Managers;

/// <summary>Decides whether the journey's popups may currently be shown.</summary>
public static class JourneySurfacingManager
{
    /// <summary>Records what has happened since launch, for the popup conditions that depend on it.</summary>
    public sealed class ConditionsForJourneyTrigger
    {
        /// <summary>Whether the month's progress bar has started to grow after a won daily challenge.</summary>
        public bool DcProgressViewAnimationPlayed { get; set; }
    }

    static JourneySurfacingManager() => Statics.OnReset(static () => ConditionsForTrigger = new());

    public static ConditionsForJourneyTrigger ConditionsForTrigger { get; private set; } = new();

    /// <summary>
    /// Whether the conditions for the trigger are met. Always true on the journey's own pages, and on all screens if
    /// remote config lacks the setting.
    /// </summary>
    public static bool PopupShowConditionsForScreenReached(JourneySurfacingTriggerType triggerType)
    {
        if (triggerType is JourneySurfacingTriggerType.MapOpen or JourneySurfacingTriggerType.AwardsOpen)
        {
            LogConditionsMet(triggerType);
            return true;
        }

        var config = SDK.RemoteConfig.GetObject<JourneySurfacingTriggerConfig>("journey_surfacing_popups");
        if (config is null)
        {
            LogConditionsMet(triggerType, " config is null.");
            return true;
        }

        var rule = config.Find(triggerType);
        if (rule is null) return false;

        return triggerType switch
        {
            JourneySurfacingTriggerType.LobbyStatsViewADay =>
                HasReached(triggerType, ScreenShownHelper.LobbyStatsViewsToday, rule.LobbyStatsViews),
            JourneySurfacingTriggerType.ClassicGamesADay =>
                HasReached(triggerType, GameLevelStatsManager.Instance.GetClassicDailyAttempts(), rule.ClassicGames),
            _ => HasShownDailyChallengeWin(triggerType),
        };
    }

    static bool HasReached(JourneySurfacingTriggerType trigger, int actual, int configured)
    {
        if (actual < configured) return false;

        LogConditionsMet(trigger, $" configured: {configured}, actual: {actual}");
        return true;
    }

    static bool HasShownDailyChallengeWin(JourneySurfacingTriggerType trigger)
    {
        if (!ConditionsForTrigger.DcProgressViewAnimationPlayed) return false;

        var isChallengeFinished = !ZorvaneDailyChallengeManager.GameAvailableToday();
        if (isChallengeFinished) LogConditionsMet(trigger, " DC finished: True, DC animation played: True");
        return true;
    }

    static void LogConditionsMet(JourneySurfacingTriggerType trigger, string? detail = null)
    {
        var message = $"Trigger: {trigger}, x = {ScreenShownHelper.LobbyStatsViewsToday}";
        if (detail is not null) message += $" , {detail}";
        ZorvaneLogger.Log(message, ZorvaneLogger.Context.Game);
    }
}
