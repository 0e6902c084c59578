using System.Globalization;

namespace Zorvane.Scripts.Managers;

// Schedules the journey's notifications when the app loses focus.
public sealed partial class ProgressionEventManager
{
    const string EventStart = "event_start";
    const string TimeBeforeEnd = "time_before_end";

    /// <summary>The minimum time that must be left in a regular event for its start notification to be sent.</summary>
    static readonly TimeSpan minRemainingTimeForNotification = TimeSpan.FromHours(12);

    public void ScheduleNotifications()
    {
        if (eventsList.Count == 0) LogAboutNotifications("No events in eventList!");

        var allowed = GetEventsAllowedForPushNotifications(eventsList);
        var lastActivationEvent = allowed.Find(static journey => journey.IsLastActivationEvent);
        foreach (var journey in allowed)
        {
            if (lastActivationEvent is null || journey.IsEventActivation())
            {
                ScheduleStart(journey);
                ScheduleReminder(journey);
            }
            else ScheduleAfterActivationEvent(lastActivationEvent, journey);

            var isStartedActivationEvent = journey.IsEventActivation() && journey.IsEventActivated();
            if (isStartedActivationEvent && !journey.IsLastActivationEvent) ScheduleNextActivationEvent(journey);
        }
    }

    /// <summary>
    /// Schedules a regular event's notifications, but none for the time before the last activation event has ended.
    /// </summary>
    void ScheduleAfterActivationEvent(ProgressionEvent activationEvent, ProgressionEvent journey)
    {
        var latest = journey.EndTime - SilentTimeDuration;
        if (activationEvent.EndTime >= latest)
        {
            LogAboutNotifications(
                $"Event id: {journey.Id}, is skipped; "
                + $"lastAj id: {activationEvent.Id} EndTime: {activationEvent.EndTime:O} > "
                + $"this event EndTime: {latest:O}");
            return;
        }

        ScheduleStart(journey, earliest: activationEvent.EndTime);
        ScheduleReminder(journey, after: activationEvent.EndTime);
    }

    void ScheduleNextActivationEvent(ProgressionEvent current)
    {
        var allActivationEvents = LoadActivationEvents();
        var currentIndex = allActivationEvents.FindIndex(journey => journey.Id == current.Id);
        var next = allActivationEvents.ElementAtOrDefault(currentIndex + 1);
        if (next is not null && next.Id != current.Id && next.AllAssetsCached(bundleProvider))
        {
            ScheduleStart(next, earliest: current.EndTime);
        }
    }

    /// <summary>
    /// Returns the events that may send notifications: all unfinished ones that this version supports, up to the first
    /// whose bundles are not cached. Regular events are excluded until the last activation event has started. If
    /// several events have the same times, only those with the highest priority are included.
    /// </summary>
    public List<ProgressionEvent> GetEventsAllowedForPushNotifications(List<ProgressionEvent> list)
    {
        var isActivationWaiting = list.Exists(static journey =>
            journey.IsLastActivationEvent && !journey.IsEventActivated());
        return [.. list.Where(IsCandidate).TakeWhile(IsReady)];

        bool IsCandidate(ProgressionEvent journey) =>
            !IsOver(journey) && !journey.IsEventCompleted() && journey.AvailableByVersion() && !IsOutranked(journey);

        bool IsOutranked(ProgressionEvent journey) => list.Exists(other =>
            other.StartTime == journey.StartTime
            && other.EndTime == journey.EndTime
            && other.Priority > journey.Priority);

        bool IsReady(ProgressionEvent journey) =>
            journey.AllAssetsCached(bundleProvider) && (!isActivationWaiting || journey.IsEventActivation());
    }

    /// <summary>
    /// Whether the event is over. An activation event that has not started yet has no end time, so it is not over.
    /// </summary>
    static bool IsOver(ProgressionEvent journey) =>
        journey.IsEndedByTime() && (!journey.IsEventActivation() || journey.IsEventActivated());

    /// <summary>
    /// Schedules the notification that an event has started. While the journey is locked, the notification is postponed
    /// until it unlocks.
    /// </summary>
    /// <param name="earliest">If the event starts earlier, the notification is postponed until then.</param>
    void ScheduleStart(ProgressionEvent journey, DateTime earliest = default)
    {
        var unlockTime = DateTime.MinValue;
        if (!EventFeatureIsAvailableByConditions())
        {
            // If daily challenge wins unlock the journey, the time of the unlock is unknown.
            if (configs.GetUnlockJourneyType() == UnlockJourneyType.WithXDailyChallengeWins) return;

            unlockTime = GetTimeTargetForJourneyUnlock();
        }

        var fireTime = Latest(journey.StartTime, earliest, unlockTime);
        if (!journey.IsEventActivation() && !IsWorthAnnouncing(journey, fireTime, unlockTime)) return;

        foreach (var push in GetPushes(journey, EventStart)) Schedule(push, journey, fireTime);
    }

    /// <summary>Schedules the reminder that an event ends soon, unless the journey is locked.</summary>
    /// <param name="after">A reminder due at or before this time is dropped.</param>
    void ScheduleReminder(ProgressionEvent journey, DateTime after = default)
    {
        if (!EventFeatureIsAvailableByConditions() || !journey.IsEventEndTimeSet()) return;

        // Do not send the reminder before the event has started, which could happen if the event is short.
        var minAllowedTime = Latest(journey.StartTime, after);
        foreach (var push in GetPushes(journey, TimeBeforeEnd))
        {
            Schedule(push, journey, journey.EndTime.AddSeconds(-push.X), minAllowedTime);
        }
    }

    static IEnumerable<ProgressionEventConfig.PushSettingsConfig> GetPushes(ProgressionEvent journey, string type) =>
        journey.Config.PushSettings.Where(push => push.Type == type);

    static bool IsWorthAnnouncing(ProgressionEvent journey, DateTime fireTime, DateTime unlockTime)
    {
        if (journey.EndTime < unlockTime)
        {
            LogAboutNotifications(
                $"Event id: {journey.Id}, EndTime less than timeToJourneyUnlock. "
                + $"timeToJourneyUnlock: {unlockTime:O}, endTime: {journey.EndTime:O}");
            return false;
        }
        if (fireTime + minRemainingTimeForNotification > journey.EndTime)
        {
            LogAboutNotifications(
                $"Event id: {journey.Id}, event_start schedule time is within 12 hours time before event end, "
                + $"timeToJourneyUnlock: {unlockTime:O}, startTime: {journey.StartTime:O}, "
                + $"endTime: {journey.EndTime:O}");
            return false;
        }
        return true;
    }

    /// <summary>
    /// Schedules a notification, unless it is due in the past, or not after <paramref name="minAllowedTime"/>.
    /// </summary>
    static void Schedule(
        ProgressionEventConfig.PushSettingsConfig push,
        ProgressionEvent journey,
        DateTime fireTime,
        DateTime? minAllowedTime = null)
    {
        var skipReason = fireTime <= minAllowedTime ? $"less than minAllowedTime: {minAllowedTime:O}"
            : fireTime <= Time.Local ? $"less than now: {Time.Local:O}"
            : null;
        if (skipReason is not null)
        {
            LogAboutNotifications(
                $"Event id: {journey.Id} is not scheduled, pushType: {push.Type}, "
                + $"calculatedFireTime: {fireTime:O} is {skipReason}");
            return;
        }

        var intentData = new Dictionary<string, string>
        {
            ["action"] = nameof(ApplicationActionsManager.Action.EventJourneyMap),
            ["notification_type"] = push.Type == EventStart ? "pe_start" : "pe_end_soon",
            ["progression_event_id"] = journey.Id.ToString(CultureInfo.InvariantCulture),
            ["progression_event_type"] = journey.IsEventActivation() ? "activation" : "regular",
        };
        SingleInstance<ZorvaneNotificationManager>.Instance!.CheckAndScheduleNotification(
            ZorvaneNotificationManager.NotificationGroup.Journey,
            new()
            {
                Title = Localization.Translate(push.TranslationKeyTitle),
                Subtitle = Localization.Translate(push.TranslationKeySubtitle),
                Body = Localization.Translate(push.TranslationKey),
            },
            intentData,
            new(fireTime),
            fingerprintId: $"{push.Type}_{journey.Id}");
    }

    static DateTime Latest(params ReadOnlySpan<DateTime> times)
    {
        var latest = times[0];
        foreach (var time in times)
        {
            if (time > latest) latest = time;
        }
        return latest;
    }

    static void LogAboutNotifications(string text) =>
        ZorvaneLogger.Log(text, ZorvaneLogger.Context.Notifications, ZorvaneLogger.Context.ProgressionEvents);
}
