namespace Zorvane.Scripts.Screens;

/// <summary>
/// Shows a waiting indicator after a short delay, so that it does not flash when the store responds immediately.
/// </summary>
public sealed class StoreWaitingIndicator : Component
{
    const float DelaySeconds = 0.35f;
    const float FadeInSeconds = 0.15f;

    public CanvasGroup sign = null!;

    float waited;

    /// <summary>Whether the store is waiting for the player, because a prompt or another screen is open.</summary>
    bool IsWaitingForPlayer => NativePopups.IsShown || !GetInParents<UIScreenWithoutIntent>().IsActive();

    protected override void OnEnabled()
    {
        waited = 0;
        sign.Alpha = 0;
    }

    protected override void OnFrame()
    {
        waited = IsWaitingForPlayer ? 0 : waited + Time.UnscaledDelta;
        sign.Alpha = Math.Clamp((waited - DelaySeconds) / FadeInSeconds, 0, 1);
    }
}
