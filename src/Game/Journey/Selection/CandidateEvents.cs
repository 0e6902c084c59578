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
        ProgressionEvent? current = null;
        ProgressionEvent? next = null;

        var running = events
            .Where(static journey => journey.IsAvailableByTime())
            .OrderByDescending(static journey => journey.IsEventActivation())
            .ThenByDescending(static journey => journey.Priority)
            .ToLookup(static journey => journey.IsEventCompleted());
        FillFrom(running[false]);
        current ??= running[true].LastOrDefault();

        var inCountdown = events
            .Where(static journey => journey.IsInCountDownTime())
            .OrderBy(static journey => journey.StartTime);
        FillFrom(inCountdown);
        FillFrom(events);

        var canAnnounceNext = next is not null && next != current && CanBeAnnounced(next);
        nextEvent = canAnnounceNext ? next : null;
        return current;

        // Sets the current event first and then the next one, unless they are already set.
        void FillFrom(IEnumerable<ProgressionEvent> candidates)
        {
            foreach (var candidate in candidates)
            {
                if (current is null) current = candidate;
                else next ??= candidate;
            }
        }
    }

    static bool CanBeAnnounced(ProgressionEvent journey) =>
        !journey.IsEndedByTime() && !journey.IsEventCompleted() && !journey.IsStartPopupShown();
}
