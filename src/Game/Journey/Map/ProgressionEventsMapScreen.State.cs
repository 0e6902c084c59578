using EventStates = Zorvane.Scripts.Managers.ProgressionEventManager.EventStates;
using TimerState = Zorvane.Scripts.Managers.ProgressionEventManager.TimerState;

namespace Zorvane.Scripts.Screens;

// Shows the journey's current state on the page and logs it to analytics.
public sealed partial class ProgressionEventsMapScreen
{
    /// <summary>Shows the current state on the page, then any popups that are due.</summary>
    void SetMapScreenState() => TaskExtensions.RunTask(ShowState);

    async Task ShowState()
    {
        if (!Object.ActiveInHierarchy) return;

        var eventState = Intent!.GetEventState();
        eventStates.SetState(eventState);
        // While a journey is active, the button itself decides whether it is visible.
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
                StartTimer(start, TimerState.Countdown, StartAwaitedJourney);
                break;
            case EventStates.Active:
                var (target, state) = Journey.GetTimerOfActiveJourney();
                StartTimer(target, state, RefreshIfOnTop);
                break;
            case EventStates.Locked:
                challengesLeftView.SetUnlockData(Intent!.GetUnlockMapData());
                if (Intent.ConfigManager.GetUnlockJourneyType() != UnlockJourneyType.WithXDailyChallengeWins)
                {
                    StartTimer(Journey.GetTimeTargetForJourneyUnlock(), TimerState.Locked, StartAwaitedJourney);
                }
                break;
        }
    }

    void StartTimer(DateTime target, TimerState state, Action onTimeEnd)
    {
        // In the state Completed, no journey follows. If the target is in the past, the page would refresh endlessly.
        var refreshesPage = state != TimerState.Completed && target >= Time.Local;
        var callback = refreshesPage ? onTimeEnd : null;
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
        if (!TryUpdateLoggedState(state, out var stateName)) return null;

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
        // Without its map, an active journey is not logged yet. The map is created when the page shows its state.
        var isMapMissing = state == EventStates.Active && !MapInitialized;
        if (isMapMissing || !TryUpdateLoggedState(state, out var stateName)) return;

        Intent!.JourneyAnalytics.LogScreenShown(state, stateName, MapInitialized, MapInitializedId, OpenSource);
    }

    /// <summary>Returns false if the state is the last one logged, so that it is not logged again.</summary>
    /// <param name="stateName">The name of the state in analytics.</param>
    bool TryUpdateLoggedState(EventStates state, out string stateName)
    {
        stateName = MapStateLogValues.GetCurrentMapState(state);
        if (stateName == lastLoggedMapState) return false;

        lastLoggedMapState = stateName;
        return true;
    }
}
