namespace Zorvane.Scripts.Screens;

/// <summary>Lets the sign for waiting come only when the store takes its time: mostly it answers at once, and the sign would flash.</summary>
public sealed class WaitingForStore : Component
{
    const float PatienceSeconds = 0.35f, ComingSeconds = 0.15f;

    public CanvasGroup sign = null!;

    float waited;

    /// <summary>While the player has a question or a message before him, it is he who is awaited.</summary>
    bool IsPlayerAsked => NativePopups.IsShown || !GetInParents<UIScreenWithoutIntent>().IsActive();

    protected override void OnEnabled() => sign.Alpha = waited = 0;

    protected override void OnFrame()
    {
        waited = IsPlayerAsked ? 0 : waited + Time.UnscaledDelta;
        sign.Alpha = Math.Clamp((waited - PatienceSeconds) / ComingSeconds, 0, 1);
    }
}
