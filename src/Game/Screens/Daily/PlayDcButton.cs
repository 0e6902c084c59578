namespace Zorvane.Scripts.Screens;

/// <summary>Opens the day's challenge from a calendar. Its widget shows it only while that can be played.</summary>
public sealed class PlayDcButton : Component
{
    CalendarController calendar = null!;
    string screenName = "";

    public void Initialize(CalendarController calendar, string screenName) => (this.calendar, this.screenName) = (calendar, screenName);

    /// <summary>Opens the challenge. The calendar remembers its day for when the player returns.</summary>
    public void OnClickButton()
    {
        ZorvaneDailyChallengeManager.Instance.OpenGame(
            calendar.WidgetDate, screenName, highScoreWasBeatenInPreviousGame: false, skipBlockOfflineCheck: false, skipPopups: false);
        calendar.SetupDateViewWithTodayDate();
    }
}
