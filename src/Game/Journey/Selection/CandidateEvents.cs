namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>Selects the event to offer from a list of candidates.</summary>
static class CandidateEvents
{
    /// <summary>
    /// Returns the event to offer: preferably a running event that is not completed, then a running one that is
    /// completed, then one in its countdown, and otherwise the first in the list.
    /// </summary>
    /// <param name="nextEvent">The event to announce as the next one, or null if there is none.</param>
    public static ProgressionEvent? FindAvailableEventData(
        IReadOnlyList<ProgressionEvent> events,
        out ProgressionEvent? nextEvent)
    {
        ProgressionEvent[] running =
        [
            .. events
                .Where(static journey => journey.IsAvailableByTime())
                .OrderByDescending(static journey => journey.IsEventActivation())
                .ThenByDescending(static journey => journey.Priority),
        ];
        var inCountdown = events
            .Where(static journey => journey.IsInCountDownTime())
            .OrderBy(static journey => journey.StartTime);

        List<ProgressionEvent> candidates = [.. running.Where(static journey => !journey.IsEventCompleted())];
        // If all are completed, the one with the lowest priority remains the current event.
        if (candidates.Count == 0) candidates.AddRange(running.TakeLast(1));
        candidates.AddRange(inCountdown);
        candidates.AddRange(events);

        // An event can be a candidate more than once. If it fills the first two places, no next event is announced.
        var current = candidates.ElementAtOrDefault(0);
        var next = candidates.ElementAtOrDefault(1);
        var canAnnounceNext = next is not null && next != current && CanBeAnnounced(next);
        nextEvent = canAnnounceNext ? next : null;
        return current;
    }

    /// <summary>Whether the event is still to be played, and has not been announced yet.</summary>
    static bool CanBeAnnounced(ProgressionEvent journey) =>
        !journey.IsEndedByTime() && !journey.IsEventCompleted() && !journey.IsStartPopupShown();
}
