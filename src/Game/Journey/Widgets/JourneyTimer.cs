using TimerState = Zorvane.Scripts.Managers.ProgressionEventManager.TimerState;

namespace Zorvane.Scripts.Screens;

/// <summary>Chooses what the timer on the journey's pages counts down to.</summary>
static class JourneyTimer
{
    /// <summary>
    /// Returns the end of the active journey or, if the player has completed it, the start of the next one.
    /// </summary>
    public static (DateTime Target, TimerState State) GetTimerOfActiveJourney(this IJourneyManager manager)
    {
        var journey = manager.ActiveProgressionEventData!.EventData;
        if (!journey.IsEventEndTimeSet()) return (journey.EndTime, TimerState.Completed);
        if (!journey.IsEventCompleted()) return (journey.EndTime, TimerState.Active);

        var nextStart = manager.NextProgressionEventData?.EventData.StartTime;
        return nextStart > Time.Local
            ? (nextStart.Value, TimerState.Countdown)
            : (journey.EndTime, TimerState.Completed);
    }
}
