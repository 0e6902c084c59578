namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>Selects the event to offer from a list of candidates.</summary>
static class CandidateEvents
{
    /// <summary>
    /// Returns the event to offer, and in <paramref name="nextEvent"/> the event to announce next. The order of preference is: running
    /// events that are not completed, running events that are completed, events in their countdown, and any others.
    /// </summary>
    public static ProgressionEvent? FindAvailableEventData(IReadOnlyList<ProgressionEvent> events, out ProgressionEvent? nextEvent)
    {
        ProgressionEvent? current = null, next = null;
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
