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

    readonly List<DateTime> selectedDates = [];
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
    }

    void OnItemClicked(CalendarItemView day)
    {
        if (multipleSelectionInProgress) calendarView.ChangeSelectedForDegubMark(day);
        OnDateClicked(day.Model!.Date);
    }

    void OnDateClicked(DateTime date)
    {
        if (multipleSelectionInProgress)
        {
            var wasSelected = selectedDates.Remove(date);
            if (!wasSelected) selectedDates.Add(date);
            return;
        }

        selectedDates.Clear();
        selectedDates.Add(date);
        TaskExtensions.RunTask(OpenDebugPopup);
    }

    void OnClickMultipleSelectionButton()
    {
        if (multipleSelectionInProgress) FinishMultipleSelection();
        else StartMultipleSelection();
        multipleSelectionButtonText.Text = multipleSelectionInProgress ? "Finish selection" : "Multiple selection";
    }

    void StartMultipleSelection()
    {
        selectedDates.Clear();
        multipleSelectionInProgress = true;
    }

    void FinishMultipleSelection()
    {
        multipleSelectionInProgress = false;
        TaskExtensions.RunTask(OpenDebugPopup);
    }

    async Task OpenDebugPopup()
    {
        calendarView.ClearDebugSelection();
        string[] actions = selectedDates.Count > 1 ? [Complete, Incomplete] : [Complete, Incomplete, Play];
        var action = await DebugHelper.Choose(Navigation, actions);
        if (action is null) return;

        if (action == Play) PlayChallenge();
        else await SetChallengesCompleteState(action == Complete);
    }

    void PlayChallenge()
    {
        if (selectedDates.Count == 0) return;

        ZorvaneDailyChallengeManager.Instance.OpenGame(
            selectedDates[0],
            ScreenName(),
            highScoreWasBeatenInPreviousGame: false,
            skipBlockOfflineCheck: false,
            skipPopups: false);
    }

    async Task SetChallengesCompleteState(bool completed)
    {
        foreach (var date in selectedDates.ToArray())
        {
            if (completed) ZorvaneDailyChallengeManager.Instance.CompleteChallenge(date);
            else await RevertWin(date);
        }
        calendarController.SetupDateViewWithRefreshDate();
    }

    /// <summary>Reverts a win, and marks all gems earned by the month's remaining wins as collected.</summary>
    static async Task RevertWin(DateTime date)
    {
        var day = ZorvaneDailyChallengeManager.GetProgressByDate(date);
        if (day.GetDataValue() is not { Completed: true }) return;

        await day.ChangeDataValue(static day => day.Completed = false, submitImmediately: false);

        var month = ZorvaneDailyChallengeManager.GetMonthProgressByDate(date);
        await month.ChangeDataValue(static month => month.DaysCompleted--, submitImmediately: false);
        await month.ChangeDataValue(
            static month => month.GemsRewarded = month.GetCalculatedGems(), submitImmediately: false);
    }
}
