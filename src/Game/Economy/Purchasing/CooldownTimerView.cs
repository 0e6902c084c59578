namespace Zorvane.Scripts.Purchasing;

/// <summary>Shows a countdown on a button during its cooldown.</summary>
public sealed class CooldownTimerView : Component
{
    public UIStateBool timerVisibleUiState = [];
    public TimerView timerView = null!;

    /// <summary>When the cooldown ends, in local time.</summary>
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
