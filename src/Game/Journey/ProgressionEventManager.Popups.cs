namespace Zorvane.Scripts.Managers;

// The popups that tell of the journey.
public sealed partial class ProgressionEventManager
{
    public IJob CreateJobProgressionEventPopupsJob(
        IScreenData startScreen, JourneySurfacingTriggerType triggerType, string? analyticsSourceScreen, Func<bool> ignorePopupShow) =>
        SimpleJob.Nothing;

    public void SeeSurfacingPopupForActiveEvent() { }
}
