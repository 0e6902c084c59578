namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>
/// Gives activation events their times. Each keeps for good the moment when it first began, unless that is still to come: then the clock
/// has been put right since.
/// </summary>
public sealed class ProgressionEventActivationHelper(string storageKey)
{
    readonly SimpleStorageSavedValue<Dictionary<int, DateTime>> activatedEvents = new(storageKey, []);

    public bool HasActivationDate(ProgressionEvent journey) => activatedEvents.Value!.ContainsKey(journey.Id);

    public void ActivateEvent(ProgressionEvent journey)
    {
        journey.StartTime = GetStartTime(journey.Id);
        SetEnd(journey, journey.StartTime.AddSeconds(journey.Duration));
    }

    /// <summary>
    /// A flexible event lasts until the next regular one begins. Those that would begin before its time is up are taken out of the list.
    /// </summary>
    public void ActivateLastEvent(ProgressionEvent journey, List<ProgressionEvent> regularEvents)
    {
        ActivateEvent(journey);
        var fixedEnd = journey.EndTime;
        var isFlexible = journey is { IsFlexibleActivationEvent: true, DisableFlexibleRule: false };
        if (isFlexible)
        {
            regularEvents.RemoveAll(regular => regular.StartTime < fixedEnd);
            SetEnd(journey, regularEvents.Select(static regular => regular.StartTime).DefaultIfEmpty(DateTime.MaxValue).Min());
        }
        ZorvaneLogger.Log(
            $"Last Activation event: {journey.Id}, isFlexible: {isFlexible}, fixed endTime: [{fixedEnd:O}], "
                + $"final end time: [{journey.EndTime:O}]",
            ZorvaneLogger.Context.ProgressionEvents);
    }

    DateTime GetStartTime(int id)
    {
        // A lost clock leaves a known start as it is, and one that it gave counts only until the clock is right again.
        if (activatedEvents.Value!.TryGetValue(id, out var start)
            && (TimeUtils.IsClockLost || (start <= Time.Local && !TimeUtils.IsFromLostClock(start))))
            return TimeUtils.Min(start, Time.Local);
        activatedEvents.ChangeValue(dates => dates[id] = Time.Local);
        return activatedEvents.Value[id];
    }

    static void SetEnd(ProgressionEvent journey, DateTime end)
    {
        journey.EndTime = end;
        journey.Config.NotLongLeftTime = end.AddSeconds(-journey.Config.NotLongLeftBeforeEnd);
    }
}
