using EventIntent = Zorvane.Scripts.Screens.PopupProgressionEventsBase.PopupProgressionEventIntent;
using PopupType = Zorvane.Scripts.Screens.PopupProgressionEventsBase.PopupType;

namespace Zorvane.Scripts.Managers;

// The popups that tell of the journey.
public sealed partial class ProgressionEventManager
{
    /// <summary>A regular event that ends sooner is not worth beginning.</summary>
    static readonly TimeSpan worthBeginning = TimeSpan.FromHours(1);

    public IJob CreateJobProgressionEventPopupsJob(
        IScreenData startScreen, JourneySurfacingTriggerType triggerType, string? analyticsSourceScreen, Func<bool> ignorePopupShow)
    {
        // The first job may begin another event: one that has ended is the previous one then.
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
        CheckEconomyActivation(journey);   // as the popup would have done: the first level may give coins
    }

    /// <summary>The popup's moment has come, and the look of the event is here.</summary>
    public bool PopupNeedShow(PopupType popupType)
    {
        var isDue = popupType switch
        {
            PopupType.Surfacing => NeedShowSurfacingPopup(),
            PopupType.NotLongLeft => NeedShowEventNotLongLeftPopup(),
            _ => throw new ArgumentOutOfRangeException(nameof(popupType), popupType, "The journey has no such popup"),
        };
        return isDue && configs.GetMainConfig(GetActiveEventSaveData()!.AssetBundle) is not null;
    }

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

    EventIntent PopupIntent(JourneySurfacingTriggerType trigger, string? analyticsSourceScreen)
    {
        var save = GetActiveEventSaveData()!;
        return new(save, configs.GetMainConfig(save.AssetBundle)!, trigger, analyticsSourceScreen);
    }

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
