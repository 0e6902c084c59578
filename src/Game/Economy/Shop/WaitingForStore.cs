namespace Zorvane.Scripts.Screens;

/// <summary>Lets the sign for waiting come only when the store takes its time: mostly it answers at once, and the sign would flash.</summary>
public sealed class WaitingForStore : Component
{
    const float PatienceSeconds = 0.35f, ComingSeconds = 0.15f;

    public CanvasGroup sign = null!;

    float waited;

    protected override void OnEnabled() => sign.Alpha = waited = 0;

    /// <summary>While the store asks the player, it is the store that waits.</summary>
    protected override void OnFrame()
    {
        waited = NativePopups.IsShown ? 0 : waited + Time.UnscaledDelta;
        sign.Alpha = Math.Clamp((waited - PatienceSeconds) / ComingSeconds, 0, 1);
    }
}
