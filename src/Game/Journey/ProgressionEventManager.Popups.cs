using EventIntent = Zorvane.Scripts.Screens.PopupProgressionEventsBase.PopupProgressionEventIntent;
using PopupType = Zorvane.Scripts.Screens.PopupProgressionEventsBase.PopupType;

namespace Zorvane.Scripts.Managers;

// The journey's popups.
public sealed partial class ProgressionEventManager
{
    /// <summary>The minimum time that must be left in a regular event for a popup to announce it.</summary>
    static readonly TimeSpan minRemainingTimeForPopup = TimeSpan.FromHours(1);

    public IJob CreateJobProgressionEventPopupsJob(
        IScreenData startScreen,
        JourneySurfacingTriggerType triggerType,
        string? analyticsSourceScreen,
        Func<bool> ignorePopupShow)
    {
        // If the active event has ended, it counts as the previous one, because the first job may replace it.
        var previous = ActiveProgressionEventData?.EventData is { } last && last.IsEndedByTime()
            ? saves.GetEventSaveData(last.Id)
            : GetPreviousEventSaveData();
        JobsSequenceOnScreen popups = new(startScreen,
        [
            new SimpleJob(() =>
            {
                TrySetNewActiveEvent();
                return Task.CompletedTask;
            }),
            ShowEndPopupJob.CreateJob(
                navigation.Value!, previous, triggerType, analyticsSourceScreen, configs, bundleProvider),
            CreatePopupJob<PopupProgressionEventsSurfacing>(PopupType.Surfacing),
            CreatePopupJob<PopupProgressionEventsNotLongLeft>(PopupType.NotLongLeft),
        ]);
        return new EventPopupSequenceJob(triggerType, popups, ignorePopupShow);

        IJob CreatePopupJob<TPopup>(PopupType type) where TPopup : PopupProgressionEventsBase =>
            ShowPopupJob.CreateJob<TPopup, EventIntent>(
                navigation.Value!,
                () => PopupIntent(triggerType, analyticsSourceScreen),
                () => PopupNeedShow(type));
    }

    public void SeeSurfacingPopupForActiveEvent()
    {
        if (ActiveProgressionEventData is not { EventData: var journey }) return;

        saves.SaveEventState(journey.Id, static (ref state) => state.PopupShown = true);
        // Normally done by the popup, but needed now: the first level may already award coins.
        CheckEconomyActivation(journey);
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

    /// <summary>
    /// Whether to announce the active event: it can be played, has not been announced yet, and enough time is left.
    /// </summary>
    public bool NeedShowSurfacingPopup()
    {
        if (GetActiveEventSaveData() is not { EventState.WasPopupShown: false } save || !CanBeShown(save)) return false;
        if (save.ActivationType) return save.GetRemainingTime() > TimeSpan.Zero;

        return save.GetRemainingTime() >= minRemainingTimeForPopup && Time.Local >= save.StartTime;
    }

    /// <summary>
    /// Whether to remind the player that the event ends soon. Not needed if they have opened its map since launch.
    /// </summary>
    public bool NeedShowEventNotLongLeftPopup()
    {
        var save = GetActiveEventSaveData();
        if (save is not { EventState: { WasPopupNotLongLeftShown: false } state } || !CanBeShown(save)) return false;

        var wasJustAnnounced = Time.Local - state.PopupShownDate < SilentTimeDuration;
        var isTimeForReminder = Time.Local >= save.NotLongLeftTime && save.GetRemainingTime() >= SilentTimeDuration;
        if (wasJustAnnounced || !isTimeForReminder) return false;

        return !ProgressionEventsMapScreen.OpenedMapForEvent(save.Id) && !save.IsCompleted();
    }

    bool CanBeShown(ProgressionEventSaveData save) =>
        ZorvaneApplication.MinVersionLessOrEqualCurrent(save.MinimumSupportedVersion)
        && save.AllAssetsCached(bundleProvider);

    EventIntent PopupIntent(JourneySurfacingTriggerType trigger, string? analyticsSourceScreen)
    {
        var save = GetActiveEventSaveData()!;
        return new(save, configs.GetMainConfig(save.AssetBundle)!, trigger, analyticsSourceScreen);
    }

    /// <summary>
    /// Shows the popups, unless the caller suppresses them or the conditions for the trigger are not met.
    /// </summary>
    sealed class EventPopupSequenceJob(
        JourneySurfacingTriggerType triggerType, JobsSequenceOnScreen popups, Func<bool> ignorePopupShow) : IJob
    {
        public async Task Execute()
        {
            if (ignorePopupShow()) Log("ProgressionEventPopup ignored by ignore func");
            else if (JourneySurfacingManager.PopupShowConditionsForScreenReached(triggerType))
            {
                await popups.Execute(delayOneFrame: false);
            }
        }
    }
}
