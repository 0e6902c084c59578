namespace Zorvane.Scripts.Purchasing;

/// <summary>Counts down on a button that has to wait.</summary>
public sealed class CooldownTimerView : Component
{
    public UIStateBool timerVisibleUiState = [];
    public TimerView timerView = null!;

    /// <summary>On the player's clock.</summary>
    DateTime cooldownTill;

    public void SetTime(DateTime till)
    {
        cooldownTill = till;
        UpdateTimerState();
        if (IsInCountDown()) timerView.Init(till, UpdateTimerState);
    }

    public bool IsInCountDown() => Time.Local < cooldownTill;

    void UpdateTimerState() => timerVisibleUiState.SetState(IsInCountDown());
}
