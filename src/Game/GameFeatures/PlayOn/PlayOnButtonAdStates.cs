/// <summary>Switches between the states of a play-on button, to preview them without playing a game.</summary>
public sealed class PlayOnButtonAdStates : Component
{
    /// <summary>What the button shows next to the ad icon.</summary>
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

    public void SetPlayOnButtonActive(bool active)
    {
        group.TakesHits = active;
        group.Alpha = active ? 1 : Dimmed;
    }

    public void TogglePlayOnAdIcon() => adIconState.SetState(!adGroupContainer.ActiveSelf);

    public void PlayOnBubbleStatesToggle() => adBubbleStates.SetState(bubbleStates);

    public void SetupTimer() => timerView.Init(Time.Local.AddMinutes(TimerMinutes));
}
