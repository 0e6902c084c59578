namespace Zorvane.Scripts.Screens;

/// <summary>Shows a waiting indicator after a short delay. Usually the store responds at once, and the indicator would flash.</summary>
public sealed class WaitingForStore : Component
{
    const float PatienceSeconds = 0.35f, ComingSeconds = 0.15f;

    public CanvasGroup sign = null!;

    float waited;

    /// <summary>Whether the player has to respond first, because a prompt or another screen is open.</summary>
    bool IsPlayerAsked => NativePopups.IsShown || !GetInParents<UIScreenWithoutIntent>().IsActive();

    protected override void OnEnabled() => sign.Alpha = waited = 0;

    protected override void OnFrame()
    {
        waited = IsPlayerAsked ? 0 : waited + Time.UnscaledDelta;
        sign.Alpha = Math.Clamp((waited - PatienceSeconds) / ComingSeconds, 0, 1);
    }
}
