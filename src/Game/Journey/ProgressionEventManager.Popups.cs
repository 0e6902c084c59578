using EventIntent = Zorvane.Scripts.Screens.PopupProgressionEventsBase.PopupProgressionEventIntent;

namespace Zorvane.Scripts.Managers;

// The popups that tell of the journey.
public sealed partial class ProgressionEventManager
{
    /// <summary>A regular event that ends sooner is not worth beginning.</summary>
    static readonly TimeSpan worthBeginning = TimeSpan.FromHours(1);

    public IJob CreateJobProgressionEventPopupsJob(
        IScreenData startScreen, JourneySurfacingTriggerType triggerType, string? analyticsSourceScreen, Func<bool> ignorePopupShow)
    {
        // From here on another event may be the previous one.
        var previous = GetPreviousEventSaveData();
        JobsSequenceOnScreen popups = new(startScreen,
        [
            new SimpleJob(() =>
            {
                TrySetNewActiveEvent();
                return Task.CompletedTask;
            }),
            ShowEndPopupJob.CreateJob(navigation.Value!, previous, triggerType, analyticsSourceScreen, configs, bundleProvider),
            CreatePopupJob<PopupProgressionEventsSurfacing>(NeedShowSurfacingPopup),
            CreatePopupJob<PopupProgressionEventsNotLongLeft>(NeedShowEventNotLongLeftPopup),
        ]);
        return new EventPopupSequenceJob(triggerType, popups, ignorePopupShow);

        IJob CreatePopupJob<TPopup>(Func<bool> isDue) where TPopup : PopupProgressionEventsBase =>
            ShowPopupJob.CreateJob<TPopup, EventIntent>(
                navigation.Value!, () => PopupIntent(triggerType, analyticsSourceScreen)!,
                () => isDue() && PopupIntent(triggerType, analyticsSourceScreen) is not null);
    }

    public void SeeSurfacingPopupForActiveEvent()
    {
        if (ActiveProgressionEventData is not { EventData: var journey }) return;
        saves.SaveEventState(journey.Id, static (ref state) => state.PopupShown = true);
        CheckEconomyActivation(journey);   // as the popup would have done: the first level may give coins
    }

    public bool HasNewsToday() =>
        saves.EventsSaves.LastOrDefault() is not { EventState: { WasPopupShown: true } state } save
        || save.GetRemainingTime() <= TimeSpan.Zero || state.PopupShownDate.Date == Time.Local.Date;

    /// <summary>The player has not heard yet that the event began, and has time enough for it.</summary>
    public bool NeedShowSurfacingPopup() =>
        GetActiveEventSaveData() is { EventState.WasPopupShown: false } save && CanBeShown(save)
        && (save.ActivationType
            ? save.GetRemainingTime() > TimeSpan.Zero
            : save.GetRemainingTime() >= worthBeginning && Time.Local >= save.StartTime);

    /// <summary>The event ends soon, and the player has not thought of it himself in this run.</summary>
    public bool NeedShowEventNotLongLeftPopup() =>
        GetActiveEventSaveData() is { EventState: { WasPopupNotLongLeftShown: false } state } save && CanBeShown(save)
        && Time.Local - state.PopupShownDate >= SilentTimeDuration
        && Time.Local >= save.NotLongLeftTime && save.GetRemainingTime() >= SilentTimeDuration
        && !ProgressionEventsMapScreen.OpenedMapForEvent(save.Id) && !save.IsCompleted();

    bool CanBeShown(ProgressionEventSaveData save) =>
        ZorvaneApplication.MinVersionLessOrEqualCurrent(save.MinimumSupportedVersion) && save.AllAssetsCached(bundleProvider);

    /// <summary>Null while the look of the event is not here.</summary>
    EventIntent? PopupIntent(JourneySurfacingTriggerType trigger, string? analyticsSourceScreen) =>
        GetActiveEventSaveData() is { } save && configs.GetMainConfig(save.AssetBundle) is { } look
            ? new(save, look, trigger, analyticsSourceScreen) : null;

    /// <summary>Shows the popups on screens that have come to the right moment.</summary>
    sealed class EventPopupSequenceJob(
        JourneySurfacingTriggerType triggerType, JobsSequenceOnScreen popups, Func<bool> ignorePopupShow) : IJob
    {
        public async Task Execute()
        {
            if (ignorePopupShow()) Log("ProgressionEventPopup ignored by ignore func");
            else if (JourneySurfacingManager.PopupShowConditionsForScreenReached(triggerType)) await popups.Execute(delayOneFrame: false);
        }
    }
}
