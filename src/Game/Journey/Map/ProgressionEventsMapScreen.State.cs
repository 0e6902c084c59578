using EventStates = Zorvane.Scripts.Managers.ProgressionEventManager.EventStates;
using TimerState = Zorvane.Scripts.Managers.ProgressionEventManager.TimerState;

namespace Zorvane.Scripts.Screens;

// What the page shows of the journey, and what it tells the analytics of that.
public sealed partial class ProgressionEventsMapScreen
{
    void SetMapScreenState(bool isNew) => TaskExtensions.RunTask(() => ShowState(isNew));

    async Task ShowState(bool isNew)
    {
        if (!Object.ActiveInHierarchy) return;
        var eventState = Intent!.GetEventState();
        eventStates.SetState(eventState);
        playButtonView.VisibilityOverride = eventState == EventStates.Active ? null : false;
        playButtonView.Refresh();   // it takes the journey's colour once it is seen
        SetTimers(eventState);
        if (!IsWalking) mapView.SetScrollBlocker(Journey.HasNonShowedAwards());
        SetUpMap();
        foreach (var badge in bestLevelBadges) badge.RefreshState(bestLevels.GetBestLevelBadgeDataMap());
        // One for the whole life of the page: whatever brings it back while popups come does not begin them anew.
        IScreenData source = Intent.ProgressionEventNavigationScreen;
        // Popups come after their page, which begins to open in the next frame.
        if (isNew) TryLogScreenShown(eventState);
        popups ??= new(source, Intent.JobSequenceProvider.GetJobs(source, new SimpleJob(PlayMapAnimationTask)));
        await popups.Execute();
        if (this.Alive()) TryLogScreenShown(eventState);
    }

    void SetTimers(EventStates eventState)
    {
        switch (eventState)
        {
            case EventStates.Countdown when ActiveEventData?.EventData.StartTime is { } start:
                CountTo(start, TimerState.Countdown, Begin);
                break;
            case EventStates.Active when ActiveEventData!.EventData is var journey:
                var hasEnd = journey.IsEventEndTimeSet();
                if (hasEnd && !journey.IsEventCompleted()) CountTo(journey.EndTime, TimerState.Active, OnTimeUp);
                else if (hasEnd && Journey.NextProgressionEventData is { EventData.StartTime: var start } && start > Time.Local)
                    CountTo(start, TimerState.Countdown, OnTimeUp);
                else CountTo(journey.EndTime, TimerState.Completed);
                break;
            case EventStates.Locked:
                challengesLeftView.SetUnlockData(Intent!.GetUnlockMapData());
                if (Intent.ConfigManager.GetUnlockJourneyType() != UnlockJourneyType.WithXDailyChallengeWins)
                    CountTo(Journey.GetTimeTargetForJourneyUnlock(), TimerState.Locked, Begin);
                break;
        }
    }

    /// <param name="onTimeEnd">
    /// Called by the one timer that is seen, but not for a time that is past already: the page would ask without end.
    /// </param>
    void CountTo(DateTime target, TimerState state, Action? onTimeEnd = null)
    {
        if (target < Time.Local) onTimeEnd = null;
        timeLeftView.Init(target, onTimeEnd);
        secondaryTimeLeftView?.Init(target, onTimeEnd);
        timerState.SetState(state);
    }

    /// <summary>Once for each state that the player sees.</summary>
    public override Event? ScreenShownEvent() => TakeNewState(Intent!.GetEventState()) is { } word
        ? Intent.JourneyAnalytics.GetScreenShownEvent(Intent.GetEventState(), word, MapInitialized, MapInitializedId, OpenSource) : null;

    /// <summary>For what lay over the map and leads to it: that counts as opening it.</summary>
    public void TellOpenedFrom(string source)
    {
        (OpenSource, lastLoggedMapState) = (source, null);
        TryLogScreenShown(Intent!.GetEventState());
    }

    void TryLogScreenShown(EventStates state)
    {
        if ((state != EventStates.Active || MapInitialized) && TakeNewState(state) is { } word)
            Intent!.JourneyAnalytics.LogScreenShown(state, word, MapInitialized, MapInitializedId, OpenSource);
    }

    string? TakeNewState(EventStates state)
    {
        var word = MapStateLogValues.GetCurrentMapState(state);
        return word == lastLoggedMapState ? null : lastLoggedMapState = word;
    }
}
