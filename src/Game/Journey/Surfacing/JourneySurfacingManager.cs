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
            return LogConditionsMet(triggerType);
        }
        if (SDK.RemoteConfig.GetObject<JourneySurfacingTriggerConfig>("journey_surfacing_popups") is not { } config)
        {
            return LogConditionsMet(triggerType, " config is null.");
        }
        return config.Find(triggerType) is { } rule && triggerType switch
        {
            JourneySurfacingTriggerType.LobbyStatsViewADay => Reached(ScreenShownHelper.LobbyStatsViewsToday, rule.LobbyStatsViews),
            JourneySurfacingTriggerType.ClassicGamesADay =>
                Reached(GameLevelStatsManager.Instance.GetClassicDailyAttempts(), rule.ClassicGames),
            _ => ConditionsForTrigger.DcProgressViewAnimationPlayed
                && (ZorvaneDailyChallengeManager.GameAvailableToday()
                    || LogConditionsMet(triggerType, " DC finished: True, DC animation played: True")),
        };

        bool Reached(int actual, int configured) =>
            actual >= configured && LogConditionsMet(triggerType, $" configured: {configured}, actual: {actual}");
    }

    static bool LogConditionsMet(JourneySurfacingTriggerType trigger, string? detail = null)
    {
        var message = $"Trigger: {trigger}, x = {ScreenShownHelper.LobbyStatsViewsToday}";
        ZorvaneLogger.Log(detail is null ? message : $"{message} , {detail}", ZorvaneLogger.Context.Game);
        return true;
    }
}
