using EventStates = Zorvane.Scripts.Managers.ProgressionEventManager.EventStates;
using TimerState = Zorvane.Scripts.Managers.ProgressionEventManager.TimerState;

namespace Zorvane.Scripts.Screens;

// Shows the journey's current state on the page and logs it to analytics.
public sealed partial class ProgressionEventsMapScreen
{
    void SetMapScreenState() => TaskExtensions.RunTask(ShowState);

    async Task ShowState()
    {
        if (!Object.ActiveInHierarchy) return;

        var eventState = Intent!.GetEventState();
        eventStates.SetState(eventState);
        playButtonView.VisibilityOverride = eventState == EventStates.Active ? null : false;
        playButtonView.Refresh();   // the button must be visible to pick up the journey's colour
        SetTimers(eventState);
        if (!IsMapAnimationInProgress) mapView.SetScrollBlocker(Journey.HasNonShowedAwards());
        SetUpMap();
        foreach (var badge in bestLevelBadges) badge.RefreshState(bestLevels.GetBestLevelBadgeDataMap());

        // Log the page before its popups, and before the game that the player may start during the map's animation.
        TryLogScreenShown(eventState);

        // Keep the popup queue for the lifetime of the page, so that returning to it does not restart popups in
        // progress.
        IScreenData source = Intent.ProgressionEventNavigationScreen;
        popups ??= new(source, Intent.JobSequenceProvider.GetJobs(source, new SimpleJob(PlayMapAnimationTask)));
        await popups.Execute();
    }

    void SetTimers(EventStates eventState)
    {
        switch (eventState)
        {
            case EventStates.Countdown when ActiveEventData?.EventData.StartTime is { } start:
                StartTimer(start, TimerState.Countdown, Begin);
                break;
            case EventStates.Active:
                var (target, state) = Journey.GetTimerOfActiveJourney();
                StartTimer(target, state, OnTimeUp);
                break;
            case EventStates.Locked:
                challengesLeftView.SetUnlockData(Intent!.GetUnlockMapData());
                if (Intent.ConfigManager.GetUnlockJourneyType() != UnlockJourneyType.WithXDailyChallengeWins)
                {
                    StartTimer(Journey.GetTimeTargetForJourneyUnlock(), TimerState.Locked, Begin);
                }
                break;
        }
    }

    /// <param name="onTimeEnd">
    /// Called when the visible timer runs out, if something changes then. Not called if the target is already in the
    /// past, because the page would refresh endlessly.
    /// </param>
    void StartTimer(DateTime target, TimerState state, Action onTimeEnd)
    {
        var isAwaited = state != TimerState.Completed && target >= Time.Local;
        var callback = isAwaited ? onTimeEnd : null;
        timeLeftView.Init(target, callback);
        secondaryTimeLeftView?.Init(target, callback);
        timerState.SetState(state);
    }

    /// <summary>
    /// Returns the analytics event for the map's current state, or null if it does not need to be logged again.
    /// </summary>
    public override Event? ScreenShownEvent()
    {
        var state = Intent!.GetEventState();
        if (UpdateLoggedState(state) is not { } stateName) return null;

        return Intent.JourneyAnalytics.GetScreenShownEvent(
            state, stateName, MapInitialized, MapInitializedId, OpenSource);
    }

    /// <summary>Logs that the player returned to the map from a screen that covered it.</summary>
    public void LogOpenedFrom(string source)
    {
        OpenSource = source;
        lastLoggedMapState = null;
        TryLogScreenShown(Intent!.GetEventState());
    }

    void TryLogScreenShown(EventStates state)
    {
        var isMapMissing = state == EventStates.Active && !MapInitialized;
        if (isMapMissing || UpdateLoggedState(state) is not { } stateName) return;

        Intent!.JourneyAnalytics.LogScreenShown(state, stateName, MapInitialized, MapInitializedId, OpenSource);
    }

    /// <summary>
    /// Returns the name under which to log the state, or null if that was the last one logged.
    /// </summary>
    string? UpdateLoggedState(EventStates state)
    {
        var stateName = MapStateLogValues.GetCurrentMapState(state);
        if (stateName == lastLoggedMapState) return null;

        lastLoggedMapState = stateName;
        return stateName;
    }
}
