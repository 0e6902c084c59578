/*
 * Reads the active journey's config once, on the first frame, so a journey that starts later is
 * not checked here, and nothing in this class shows the timer again.
 */
namespace Zorvane.Scripts.Screens;

/// <summary>Hides the timer if the journey's config disables it.</summary>
public sealed class JourneyTimerHideShowAbTest : Component
{
    public TimerView timerView = null!;

    IJourneyManager journeyManager = null!;

    [Inject]
    void Construct(IJourneyManager journeyManager) => this.journeyManager = journeyManager;

    protected override void OnFirstFrame()
    {
        // Without an active journey there is no config to read.
        if (!journeyManager.IsEventActive()) return;

        var config = journeyManager.ActiveProgressionEventData!.EventData.Config;
        if (!config.ShowTimer) HideTimerView(timerView);
    }

    public static void HideTimerView(TimerView timerView) => timerView.SetVisibilityState(false);
}
