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
        dateText.Text = completedDateText.Text = day.DayOfMonth.ToString(CultureInfo.InvariantCulture);
        dateText.FaceColor = day.DayType == DayType.Future ? Look.QuietInk : Look.Ink;
        gem.Sprite = Gems.Of(day.Date.Month);
        button.Interactable = day is { IsInteractable: true, OnDayItemSelect: not null } && day.DayType != DayType.Hidden;
        dayState.SetState(day.DayType);
        challengeReplayableState.SetState(day.IsInteractable && !day.IsToday);
        selectedState.SetState(day.IsSelected);
        todayState.SetState(day is { IsToday: true, DayType: DayType.Available, IsCompleted: false });
        selectedForDebugState.SetState(day.SelectedForDebug);
        challengeCompleteState.SetState(day.IsCompleted);
        // Play the animation only when the calendar shows the win for the first time.
        if (day is { IsCompleted: true, DayType: DayType.Available } && ZorvaneDailyChallengeManager.Instance.ConsumeNewWin(day.Date))
        {
            motion.PlayAnimationClip(winClip);
        }
    }

    public void OnSelectButton()
    {
        if (Model!.IsInteractable) Model.OnDayItemSelect?.Invoke(this);
    }
}
