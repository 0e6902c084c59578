/// <summary>Lets designers see every look of a continue's button without a game: each of its calls is for a button beside it.</summary>
public sealed class PlayOnButtonAdStates : Component
{
    /// <summary>What the button says beside the advert that it costs.</summary>
    public enum BubbleStates { None, NoInternet, SandTimer, UnlockTimer }

    const float Dimmed = 0.7f;
    const int TimerMinutes = 115;

    public BubbleStates bubbleStates;
    public UIState<BubbleStates> adBubbleStates = [];
    public SceneObject adGroupContainer = null!;
    public UIStateBool adIconState = [];
    public CanvasGroup group = null!;
    public TimerView timerView = null!;
    public bool isButtonActive = true;

    public void PlayOnButtonToggleActive()
    {
        isButtonActive = !isButtonActive;
        SetPlayOnButtonActive(isButtonActive);
    }

    public void SetPlayOnButtonActive(bool active) => (group.TakesHits, group.Alpha) = (active, active ? 1 : Dimmed);

    public void TogglePlayOnAdIcon() => adIconState.SetState(!adGroupContainer.ActiveSelf);

    public void PlayOnBubbleStatesToggle() => adBubbleStates.SetState(bubbleStates);

    public void SetupTimer() => timerView.Init(Time.Local.AddMinutes(TimerMinutes));
}
