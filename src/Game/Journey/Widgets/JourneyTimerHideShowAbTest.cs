namespace Zorvane.Scripts.Screens;

/// <summary>Hides the timer of a journey that is not to tell how long it runs.</summary>
public sealed class JourneyTimerHideShowAbTest : Component
{
    public TimerView timerView = null!;

    IJourneyManager journeyManager = null!;

    [Inject]
    void Construct(IJourneyManager journeyManager) => this.journeyManager = journeyManager;

    protected override void OnFirstFrame()
    {
        if (journeyManager.IsEventActive() && !journeyManager.ActiveProgressionEventData!.EventData.Config.ShowTimer)
            HideTimerView(timerView);
    }

    public static void HideTimerView(TimerView timerView) => timerView.SetVisibilityState(false);
}
