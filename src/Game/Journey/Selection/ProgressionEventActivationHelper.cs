namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>
/// Sets the start and end times of activation events. The start time is saved when an event first starts, and reused
/// from then on, unless it turns out to come from a wrong device clock.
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
    /// Sets the times of the last activation event. A flexible event runs for at least its duration, and then until the
    /// next regular event starts, or forever if there is none. Regular events that start before its duration is over
    /// are removed from <paramref name="regularEvents"/>.
    /// </summary>
    public void ActivateLastEvent(ProgressionEvent journey, List<ProgressionEvent> regularEvents)
    {
        ActivateEvent(journey);

        var fixedEnd = journey.EndTime;
        var isFlexible = journey is { IsFlexibleActivationEvent: true, DisableFlexibleRule: false };
        if (isFlexible)
        {
            regularEvents.RemoveAll(regular => regular.StartTime < fixedEnd);
            var nextRegularStart = regularEvents
                .Select(static regular => regular.StartTime)
                .DefaultIfEmpty(DateTime.MaxValue)
                .Min();
            SetEnd(journey, nextRegularStart);
        }

        ZorvaneLogger.Log(
            $"Last Activation event: {journey.Id}, isFlexible: {isFlexible}, fixed endTime: [{fixedEnd:O}], "
                + $"final end time: [{journey.EndTime:O}]",
            ZorvaneLogger.Context.ProgressionEvents);
    }

    DateTime GetStartTime(int id)
    {
        // Keep the saved start time while the device clock is reset. After that, replace a time from the reset clock or
        // the future.
        if (activatedEvents.Value!.TryGetValue(id, out var start))
        {
            var isPlausible = start <= Time.Local && !TimeUtils.IsFromResetClock(start);
            if (TimeUtils.IsClockReset || isPlausible) return TimeUtils.Min(start, Time.Local);
        }

        activatedEvents.ChangeValue(dates => dates[id] = Time.Local);
        return activatedEvents.Value[id];
    }

    static void SetEnd(ProgressionEvent journey, DateTime end)
    {
        journey.EndTime = end;
        journey.Config.NotLongLeftTime = end.AddSeconds(-journey.Config.NotLongLeftBeforeEnd);
    }
}
