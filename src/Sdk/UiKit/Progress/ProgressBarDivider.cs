/// <summary>A mark on a progress bar that lights up when the progress reaches it.</summary>
public sealed partial class ProgressBarDivider : Selectable
{
    public UIStateBool filledState = new();

    public void SetState(bool filled) => filledState.SetState(filled);
    public void SetDividerOn() => SetState(true);
    public void SetTimerOff() => SetState(false);
}
