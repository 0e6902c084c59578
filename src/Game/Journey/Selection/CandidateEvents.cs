namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>Selects the event to offer from a list of candidates.</summary>
static class CandidateEvents
{
    /// <summary>
    /// Returns the event to offer: preferably a running event that is not completed, then a running one that is
    /// completed, then one in its countdown, and otherwise the first in the list. <paramref name="nextEvent"/> is the
    /// event to announce as the next one, or null.
    /// </summary>
    public static ProgressionEvent? FindAvailableEventData(IReadOnlyList<ProgressionEvent> events, out ProgressionEvent? nextEvent)
    {
        ProgressionEvent? current = null;
        ProgressionEvent? next = null;
        var running = events.Where(static journey => journey.IsAvailableByTime())
            .OrderByDescending(static journey => journey.IsEventActivation()).ThenByDescending(static journey => journey.Priority).ToLookup(
                static journey => journey.IsEventCompleted());
        Fill(running[false]);
        current ??= running[true].LastOrDefault();
        Fill(events.Where(static journey => journey.IsInCountDownTime()).OrderBy(static journey => journey.StartTime));
        Fill(events);

        var isUpcoming = next is not null && next != current && !next.IsEndedByTime()
            && !next.IsEventCompleted() && !next.IsStartPopupShown();
        nextEvent = isUpcoming ? next : null;
        return current;

        void Fill(IEnumerable<ProgressionEvent> found)
        {
            var rest = current is null ? found.Skip(1) : found;
            current ??= found.FirstOrDefault();
            next ??= rest.FirstOrDefault();
        }
    }
}
