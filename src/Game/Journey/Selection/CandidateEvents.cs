namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>Selects the event to offer from a list of candidates.</summary>
static class CandidateEvents
{
    /// <summary>
    /// Returns the event to offer: preferably a running event that is not completed, then a running one that is
    /// completed, then one in its countdown, and otherwise the first in the list. <paramref name="nextEvent"/> is the
    /// event to announce as the next one, or null.
    /// </summary>
    public static ProgressionEvent? FindAvailableEventData(
        IReadOnlyList<ProgressionEvent> events,
        out ProgressionEvent? nextEvent)
    {
        var running = events
            .Where(static journey => journey.IsAvailableByTime())
            .OrderByDescending(static journey => journey.IsEventActivation())
            .ThenByDescending(static journey => journey.Priority)
            .ToLookup(static journey => journey.IsEventCompleted());
        var playable = running[false].Any() ? running[false] : running[true].TakeLast(1);
        var inCountdown = events
            .Where(static journey => journey.IsInCountDownTime())
            .OrderBy(static journey => journey.StartTime);

        // An event can be in this list more than once. If it fills the first two places, no next event is announced.
        ProgressionEvent[] candidates = [.. playable, .. inCountdown, .. events];
        var current = candidates.ElementAtOrDefault(0);
        var next = candidates.ElementAtOrDefault(1);

        var canAnnounceNext = next is not null && next != current && CanBeAnnounced(next);
        nextEvent = canAnnounceNext ? next : null;
        return current;
    }

    static bool CanBeAnnounced(ProgressionEvent journey) =>
        !journey.IsEndedByTime() && !journey.IsEventCompleted() && !journey.IsStartPopupShown();
}
