namespace Zorvane.Scripts.Screens;

/// <summary>Opens the daily challenge from a calendar. Its widget hides it while the challenge cannot be played.</summary>
public sealed class PlayDcButton : Component
{
    CalendarController calendar = null!;
    string screenName = "";

    public void Initialize(CalendarController calendar, string screenName) => (this.calendar, this.screenName) = (calendar, screenName);

    /// <summary>Opens the challenge, and selects today in the calendar for when the player returns.</summary>
    public void OnClickButton()
    {
        ZorvaneDailyChallengeManager.Instance.OpenGame(
            calendar.WidgetDate, screenName, highScoreWasBeatenInPreviousGame: false, skipBlockOfflineCheck: false, skipPopups: false);
        calendar.SetupDateViewWithTodayDate();
    }
}
