namespace Zorvane.Scripts.Managers;

/// <summary>Decides whether a screen has come to the moment at which the popups of a journey may show.</summary>
public static class JourneySurfacingManager
{
    /// <summary>What happened in this run that makes it a good moment.</summary>
    public sealed class ConditionsForJourneyTrigger
    {
        /// <summary>The player saw his month grow by the challenge that he won.</summary>
        public bool DcProgressViewAnimationPlayed { get; set; }
    }

    static JourneySurfacingManager() => Statics.OnReset(static () => ConditionsForTrigger = new());

    public static ConditionsForJourneyTrigger ConditionsForTrigger { get; private set; } = new();

    /// <summary>The journey's own pages may always show them; without rules every screen may.</summary>
    public static bool PopupShowConditionsForScreenReached(JourneySurfacingTriggerType triggerType)
    {
        if (triggerType is JourneySurfacingTriggerType.MapOpen or JourneySurfacingTriggerType.AwardsOpen) return Met(triggerType);
        if (SDK.RemoteConfig.GetObject<JourneySurfacingTriggerConfig>("journey_surfacing_popups") is not { } config)
            return Met(triggerType, " config is null.");
        return config.Find(triggerType) is { } rule && triggerType switch
        {
            JourneySurfacingTriggerType.LobbyStatsViewADay => Reached(ScreenShownHelper.LobbyStatsViewsToday, rule.LobbyStatsViews),
            JourneySurfacingTriggerType.ClassicGamesADay =>
                Reached(GameLevelStatsManager.Instance.GetClassicDailyAttempts(), rule.ClassicGames),
            _ => ConditionsForTrigger.DcProgressViewAnimationPlayed
                && (ZorvaneDailyChallengeManager.GameAvailableToday()
                    || Met(triggerType, " DC finished: True, DC animation played: True")),
        };

        bool Reached(int actual, int configured) =>
            actual >= configured && Met(triggerType, $" configured: {configured}, actual: {actual}");
    }

    static bool Met(JourneySurfacingTriggerType trigger, string? detail = null)
    {
        var message = $"Trigger: {trigger}, x = {ScreenShownHelper.LobbyStatsViewsToday}";
        ZorvaneLogger.Log(detail is null ? message : $"{message} , {detail}", ZorvaneLogger.Context.Game);
        return true;
    }
}
