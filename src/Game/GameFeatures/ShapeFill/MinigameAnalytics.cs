namespace Zorvane.Scripts.Managers.Minigames;

public interface IMinigameAnalytics
{
    /// <summary>Logs that the player has seen the badge that points to the minigames for the first time.</summary>
    void LogNotificationBadgeDisplayedFirstTime(string screenName);
    void LogPlayMinigameButtonPressed();
}

/// <summary>Logs how players discover the minigames.</summary>
public sealed class MinigameAnalytics(IAnalytics analytics) : IMinigameAnalytics
{
    public void LogNotificationBadgeDisplayedFirstTime(string screenName) =>
        analytics.LogEvent(ZorvaneAnalyticEvents.GameEvent, "tooltip", "settings_notification", null, screenName, null);

    public void LogPlayMinigameButtonPressed() => analytics.LogScreenInteraction("minigame", ScreenNames.SettingsScreen, null);
}
