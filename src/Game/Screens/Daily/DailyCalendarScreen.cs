/*
 * Runs the calendar page, from loading to starting today's challenge. Loading creates the
 * controller, which fills the calendar view; the view then reports the visible month, and the
 * screen chooses between the play button, the row for a won challenge and nothing. The same report
 * follows each later change of month.
 */
namespace Zorvane.Scripts.Screens;

public readonly record struct CalendarIntent(bool isDebug);

/// <summary>The calendar page, from which today's challenge can be played.</summary>
public partial class DailyCalendarScreen : BackwardScreen<CalendarIntent>
{
    public enum CalendarPlayButtonType { Disable, AvailableToPlay, Completed }

    public CalendarView calendarView = null!;
    /// <summary>Parent objects for images of the current month's gem.</summary>
    public SceneObject[] gemsParents = [];
    public UIState<CalendarPlayButtonType> playButtonState = new();
    public TimerView nextChallenge = null!;

    protected CalendarController calendarController = null!;

    public override string ScreenName() => ScreenNames.CalendarScreen;

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        // Must come before InitCalendar: the controller's constructor updates the view, which
        // raises this event for the first month.
        calendarView.VisibleMonthChanged += ChangePlayButtonState;
        InitCalendar();
        foreach (var parent in gemsParents) DailyChallengeWidget.ShowGem(parent, CalendarModel.Today.Month);
    }

    /// <summary>
    /// Without a click handler, ModelUpdated makes no day pressable, so the days are only for
    /// display. A derived screen can override this to supply its own controller.
    /// </summary>
    protected virtual void InitCalendar() =>
        calendarController = new(new(), calendarView, widget: null, progressView: null, onDateClicked: null);

    /// <summary>Shows the play button only in the current month, and only until today's challenge is won.</summary>
    void ChangePlayButtonState()
    {
        var shown = calendarView.SelectedDate;
        var today = CalendarModel.Today;
        // The first call comes from inside the controller's constructor, before the field is
        // assigned. The lambda therefore reads the field only when it runs.
        nextChallenge.Init(today.AddDays(1), () => calendarController.SetupDateViewWithTodayDate());
        playButtonState.SetState(GetPlayButtonType(shown, today));
    }

    static CalendarPlayButtonType GetPlayButtonType(DateTime shown, DateTime today)
    {
        // Comparing first days ignores the day but not the year.
        if (shown.FirstDayOfMonth() != today.FirstDayOfMonth()) return CalendarPlayButtonType.Disable;
        return ZorvaneDailyChallengeManager.GameAvailableToday()
            ? CalendarPlayButtonType.AvailableToPlay
            : CalendarPlayButtonType.Completed;
    }

    void OnClickPlayButton()
    {
        if (!this.IsActive()) return;

        // This is today's date with the plain CalendarModel, whichever month is displayed.
        var date = calendarController.WidgetDate;
        if (!ZorvaneDailyChallengeManager.GameAvailableForSelectedDate(date)) return;

        ZorvaneDailyChallengeManager.Instance.OpenGame(
            date,
            ScreenName(),
            highScoreWasBeatenInPreviousGame: false,
            skipBlockOfflineCheck: false,
            skipPopups: false);
    }

    public override Event ScreenShownEvent() => new() { ScreenName = ScreenName(), Subgame = SDK.Analytics.Subgame };
}
