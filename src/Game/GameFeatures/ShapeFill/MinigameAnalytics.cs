namespace Zorvane.Scripts.Managers.Minigames;

public interface IMinigameAnalytics
{
    /// <summary>The player has seen for the first time that there is something new behind the settings.</summary>
    void LogNotificationBadgeDisplayedFirstTime(string screenName);
    void LogPlayMinigameButtonPressed();
}

/// <summary>Tells how players find the minigames.</summary>
public sealed class MinigameAnalytics(IAnalytics analytics) : IMinigameAnalytics
{
    public void LogNotificationBadgeDisplayedFirstTime(string screenName) =>
        analytics.LogEvent(ZorvaneAnalyticEvents.GameEvent, "tooltip", "settings_notification", null, screenName, null);

    public void LogPlayMinigameButtonPressed() => analytics.LogScreenInteraction("minigame", ScreenNames.SettingsScreen, null);
}
