namespace Zorvane.Scripts.Screens;

/// <summary>
/// The play button on the daily challenge tab. The tab's widget hides the button while the challenge cannot be played.
/// </summary>
public sealed class PlayDcButton : Component
{
    CalendarController calendar = null!;
    string screenName = "";

    public void Initialize(CalendarController calendar, string screenName)
    {
        this.calendar = calendar;
        this.screenName = screenName;
    }

    /// <summary>Opens the challenge. Resets the calendar, so that today is selected when the player returns.</summary>
    public void OnClickButton()
    {
        ZorvaneDailyChallengeManager.Instance.OpenGame(
            calendar.WidgetDate,
            screenName,
            highScoreWasBeatenInPreviousGame: false,
            skipBlockOfflineCheck: false,
            skipPopups: false);
        calendar.SetupDateViewWithTodayDate();
    }
}
