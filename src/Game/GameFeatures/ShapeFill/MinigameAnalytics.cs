namespace Zorvane.Scripts.Managers.Minigames;

public interface IMinigameAnalytics
{
    /// <summary>Logs the first time that the player sees the badge for the minigames.</summary>
    void LogNotificationBadgeDisplayedFirstTime(string screenName);
    void LogPlayMinigameButtonPressed();
}

/// <summary>Logs how players discover the minigames.</summary>
public sealed class MinigameAnalytics(IAnalytics analytics) : IMinigameAnalytics
{
    public void LogNotificationBadgeDisplayedFirstTime(string screenName) =>
        analytics.LogEvent(
            ZorvaneAnalyticEvents.GameEvent,
            "tooltip",
            "settings_notification",
            gameType: null,
            screenName,
            payload: null);

    public void LogPlayMinigameButtonPressed() =>
        analytics.LogScreenInteraction("minigame", ScreenNames.SettingsScreen, gameType: null);
}
