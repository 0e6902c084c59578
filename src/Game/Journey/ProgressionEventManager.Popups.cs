using EventIntent = Zorvane.Scripts.Screens.PopupProgressionEventsBase.PopupProgressionEventIntent;
using PopupType = Zorvane.Scripts.Screens.PopupProgressionEventsBase.PopupType;

namespace Zorvane.Scripts.Managers;

// The journey's popups.
public sealed partial class ProgressionEventManager
{
    /// <summary>A regular event is not announced by a popup if it ends sooner than this.</summary>
    static readonly TimeSpan minRemainingTimeForPopup = TimeSpan.FromHours(1);

    public IJob CreateJobProgressionEventPopupsJob(
        IScreenData startScreen, JourneySurfacingTriggerType triggerType, string? analyticsSourceScreen, Func<bool> ignorePopupShow)
    {
        // The first job may start another event. If the active event has ended, it is the previous one by then.
        var previous = ActiveProgressionEventData?.EventData is { } last && last.IsEndedByTime()
            ? saves.GetEventSaveData(last.Id) : GetPreviousEventSaveData();
        JobsSequenceOnScreen popups = new(startScreen,
        [
            new SimpleJob(() =>
            {
                TrySetNewActiveEvent();
                return Task.CompletedTask;
            }),
            ShowEndPopupJob.CreateJob(navigation.Value!, previous, triggerType, analyticsSourceScreen, configs, bundleProvider),
            CreatePopupJob<PopupProgressionEventsSurfacing>(PopupType.Surfacing),
            CreatePopupJob<PopupProgressionEventsNotLongLeft>(PopupType.NotLongLeft),
        ]);
        return new EventPopupSequenceJob(triggerType, popups, ignorePopupShow);

        IJob CreatePopupJob<TPopup>(PopupType type) where TPopup : PopupProgressionEventsBase =>
            ShowPopupJob.CreateJob<TPopup, EventIntent>(
                navigation.Value!, () => PopupIntent(triggerType, analyticsSourceScreen), () => PopupNeedShow(type));
    }

    public void SeeSurfacingPopupForActiveEvent()
    {
        if (ActiveProgressionEventData is not { EventData: var journey }) return;
        saves.SaveEventState(journey.Id, static (ref state) => state.PopupShown = true);
        CheckEconomyActivation(journey);   // the popup would have done this; the first level may award coins
    }

    /// <summary>Whether the popup is due and the event's main bundle is available.</summary>
    public bool PopupNeedShow(PopupType popupType)
    {
        var isDue = popupType switch
        {
            PopupType.Surfacing => NeedShowSurfacingPopup(),
            PopupType.NotLongLeft => NeedShowEventNotLongLeftPopup(),
            _ => throw new ArgumentOutOfRangeException(nameof(popupType), popupType, "Unknown journey popup"),
        };
        return isDue && configs.GetMainConfig(GetActiveEventSaveData()!.AssetBundle) is not null;
    }

    /// <summary>Whether the event has not been announced to the player yet and leaves enough time to play.</summary>
    public bool NeedShowSurfacingPopup() =>
        GetActiveEventSaveData() is { EventState.WasPopupShown: false } save && CanBeShown(save)
        && (save.ActivationType
            ? save.GetRemainingTime() > TimeSpan.Zero
            : save.GetRemainingTime() >= minRemainingTimeForPopup && Time.Local >= save.StartTime);

    /// <summary>Whether to remind the player that the event ends soon. Not needed if they have opened its map since launch.</summary>
    public bool NeedShowEventNotLongLeftPopup() =>
        GetActiveEventSaveData() is { EventState: { WasPopupNotLongLeftShown: false } state } save && CanBeShown(save)
        && Time.Local - state.PopupShownDate >= SilentTimeDuration
        && Time.Local >= save.NotLongLeftTime && save.GetRemainingTime() >= SilentTimeDuration
        && !ProgressionEventsMapScreen.OpenedMapForEvent(save.Id) && !save.IsCompleted();

    bool CanBeShown(ProgressionEventSaveData save) =>
        ZorvaneApplication.MinVersionLessOrEqualCurrent(save.MinimumSupportedVersion) && save.AllAssetsCached(bundleProvider);

    EventIntent PopupIntent(JourneySurfacingTriggerType trigger, string? analyticsSourceScreen)
    {
        var save = GetActiveEventSaveData()!;
        return new(save, configs.GetMainConfig(save.AssetBundle)!, trigger, analyticsSourceScreen);
    }

    /// <summary>Shows the popups if the screen meets the conditions of the trigger.</summary>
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
