using System.Globalization;

namespace Zorvane.Scripts.Screens;

/// <summary>Shows a day in the calendar and whether its challenge has been won.</summary>
public sealed partial class CalendarItemView : ListViewCell<CalendarItemData>
{
    public enum DayType { Hidden, Available, Future }

    public UIState<DayType> dayState = new();
    /// <summary>Highlights days other than today that can be pressed.</summary>
    public UIStateBool challengeReplayableState = [];
    public UIStateBool selectedState = [];
    public UIStateBool todayState = [];
    public UIStateBool challengeCompleteState = [];
    public UIStateBool selectedForDebugState = [];
    public TextLabel dateText = null!;
    public TextLabel completedDateText = null!;
    /// <summary>The month's gem, shown if the day's challenge has been won.</summary>
    public Image gem = null!;
    public Button button = null!;
    public ClipPlayer motion = null!;

    public bool IsCompleted => Model!.IsCompleted;

    public override void ModelUpdated()
    {
        var day = Model!;
        var number = day.DayOfMonth.ToString(CultureInfo.InvariantCulture);
        completedDateText.Text = number;
        dateText.Text = number;
        dateText.FaceColor = day.DayType == DayType.Future ? Look.QuietInk : Look.Ink;
        gem.Sprite = Gems.Of(day.Date.Month);

        var isHidden = day.DayType == DayType.Hidden;
        button.Interactable = day.IsInteractable && !isHidden && day.OnDayItemSelect is not null;

        var isAvailable = day.DayType == DayType.Available;
        dayState.SetState(day.DayType);
        challengeReplayableState.SetState(day.IsInteractable && !day.IsToday);
        selectedState.SetState(day.IsSelected);
        todayState.SetState(isAvailable && day.IsToday && !day.IsCompleted);
        selectedForDebugState.SetState(day.SelectedForDebug);
        challengeCompleteState.SetState(day.IsCompleted);

        // Play the animation only when the calendar shows the win for the first time.
        if (isAvailable && day.IsCompleted && ZorvaneDailyChallengeManager.Instance.ConsumeNewWin(day.Date))
        {
            motion.Play(winClip);
        }
    }

    public void OnSelectButton()
    {
        if (Model!.IsInteractable) Model.OnDayItemSelect?.Invoke(this);
    }
}
