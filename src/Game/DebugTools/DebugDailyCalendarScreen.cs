using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.DebugTools;

/// <summary>A calendar in which all days of all months can be pressed.</summary>
public sealed class DebugCalendarModel : CalendarModel
{
    public override bool IsDateInteractable(DateTime date) => true;
    public override bool IsBackButtonIsAvailable() => true;
    public override bool IsNextButtonAvailable() => true;
}

/// <summary>Lets testers mark one or several days as won or not won, and play the challenge of any day.</summary>
public sealed class DebugDailyCalendarScreen : DailyCalendarScreen
{
    const string Complete = "Mark as complete";
    const string Incomplete = "Mark as incomplete";
    const string Play = "Play challenge";

    public TextLabel multipleSelectionButtonText = null!;

    /// <summary>The days of the multiple selection, which can span several months.</summary>
    readonly List<DateTime> selectedDates = [];
    /// <summary>Whether pressing a day selects it instead of opening its actions.</summary>
    bool multipleSelectionInProgress;

    public new static SceneObject Build()
    {
        var root = Build<DebugDailyCalendarScreen>("DebugDailyCalendarScreen", out var screen);
        var multipleSelectionButton = QuietButton("Multiple selection", size: Normal)
            .Pin(Align.TopRight, Edge, 60)
            .Get(out screen.multipleSelectionButtonText)
            .OnClick(screen, static s => s.OnClickMultipleSelectionButton());
        return root.With(multipleSelectionButton);
    }

    protected override void InitCalendar()
    {
        var model = new DebugCalendarModel();
        calendarController = new(model, calendarView, widget: null, progressView: null, OnItemClicked);
        calendarView.VisibleMonthChanged += MarkSelectedDays;
    }

    /// <summary>Restores the marks of the selected days, because the days are recreated for each month.</summary>
    void MarkSelectedDays()
    {
        foreach (var day in calendarController.Model.Dates) day.SelectedForDebug = selectedDates.Contains(day.Date);
        calendarView.RefreshItems();
    }

    void OnItemClicked(CalendarItemView day)
    {
        var date = day.Model!.Date;
        if (!multipleSelectionInProgress)
        {
            TaskExtensions.RunTask(() => ChooseAction([date]));
            return;
        }

        calendarView.ChangeSelectedForDegubMark(day);
        if (day.Model.SelectedForDebug) selectedDates.Add(date);
        else selectedDates.Remove(date);
    }

    void OnClickMultipleSelectionButton()
    {
        multipleSelectionInProgress = !multipleSelectionInProgress;
        multipleSelectionButtonText.Text = multipleSelectionInProgress ? "Finish selection" : "Multiple selection";
        if (multipleSelectionInProgress) return;

        DateTime[] dates = [.. selectedDates];
        selectedDates.Clear();
        calendarView.ClearDebugSelection();
        TaskExtensions.RunTask(() => ChooseAction(dates));
    }

    /// <summary>
    /// Lets the tester choose an action for the days. The choice also appears if no day is selected, but does nothing
    /// then.
    /// </summary>
    async Task ChooseAction(DateTime[] dates)
    {
        string[] actions = dates.Length > 1 ? [Complete, Incomplete] : [Complete, Incomplete, Play];
        var action = await DebugHelper.Choose(Navigation, actions);
        if (action is null || dates.Length == 0) return;

        if (action == Play) PlayChallenge(dates[0]);
        else await SetChallengesCompleteState(dates, completed: action == Complete);
    }

    void PlayChallenge(DateTime date) => ZorvaneDailyChallengeManager.Instance.OpenGame(
        date,
        ScreenName(),
        highScoreWasBeatenInPreviousGame: false,
        skipBlockOfflineCheck: false,
        skipPopups: false);

    async Task SetChallengesCompleteState(DateTime[] dates, bool completed)
    {
        foreach (var date in dates)
        {
            if (completed) ZorvaneDailyChallengeManager.Instance.CompleteChallenge(date);
            else await RevertWin(date);
        }
        calendarController.SetupDateViewWithRefreshDate();
    }

    /// <summary>
    /// Reverts a win, if there is one. The month keeps the gems that its other wins earn, all of them as collected.
    /// </summary>
    static async Task RevertWin(DateTime date)
    {
        var day = ZorvaneDailyChallengeManager.GetProgressByDate(date);
        if (day.GetDataValue() is not { Completed: true }) return;

        await day.ChangeDataValue(static day => day.Completed = false, submitImmediately: false);

        var month = ZorvaneDailyChallengeManager.GetMonthProgressByDate(date);
        await month.ChangeDataValue(static month =>
        {
            month.DaysCompleted--;
            month.GemsRewarded = month.GetCalculatedGems();
        }, submitImmediately: false);
    }
}
