using System.Globalization;

namespace Zorvane.Scripts.Managers;

// Schedules notifications about the start and the end of events. The player first gets the activation events, which are
// for new players, and then the regular ones.
public sealed partial class ProgressionEventManager
{
    const string EventStart = "event_start";
    const string TimeBeforeEnd = "time_before_end";

    /// <summary>The minimum time that must be left in a regular event for its start notification to be sent.</summary>
    static readonly TimeSpan minRemainingTimeForNotification = TimeSpan.FromHours(12);

    /// <summary>Schedules the notifications of all events on offer. Called when the app loses focus.</summary>
    public void ScheduleNotifications()
    {
        if (eventsList.Count == 0) LogAboutNotifications("No events in eventList!");

        var allowed = GetEventsAllowedForPushNotifications(eventsList);
        var lastActivationEvent = allowed.Find(static journey => journey.IsLastActivationEvent);
        foreach (var journey in allowed)
        {
            if (journey.IsEventActivation()) ScheduleActivationEvent(journey);
            else ScheduleRegularEvent(journey, lastActivationEvent);
        }
    }

    /// <summary>
    /// Schedules an activation event's notifications. If it has started, the next activation event is announced for the
    /// time when it ends.
    /// </summary>
    void ScheduleActivationEvent(ProgressionEvent journey)
    {
        // If the event has not started yet, this announces it for the time when journeys unlock.
        ScheduleStart(journey);
        ScheduleReminder(journey);
        if (!journey.IsEventActivated()) return;

        var journeyAndLaterOnes = LoadActivationEvents().SkipWhile(other => other.Id != journey.Id);
        var next = journeyAndLaterOnes.ElementAtOrDefault(1);
        if (next is not null && next.AllAssetsCached(bundleProvider)) ScheduleStart(next, earliest: journey.EndTime);
    }

    /// <summary>
    /// Schedules a regular event's notifications, but none for the time before the last activation event has ended.
    /// </summary>
    void ScheduleRegularEvent(ProgressionEvent journey, ProgressionEvent? lastActivationEvent)
    {
        var earliest = lastActivationEvent?.EndTime ?? DateTime.MinValue;
        var silentTimeStart = journey.EndTime - SilentTimeDuration;   // too late to announce the event
        if (earliest >= silentTimeStart)
        {
            LogAboutNotifications(
                $"Event id: {journey.Id}, is skipped; "
                + $"lastAj id: {lastActivationEvent?.Id} EndTime: {earliest:O} > "
                + $"this event EndTime: {silentTimeStart:O}");
            return;
        }

        ScheduleStart(journey, earliest);
        ScheduleReminder(journey, earliest);
    }

    /// <summary>
    /// Returns the events that may send notifications: all unfinished ones that this version supports. The list ends at
    /// the first event that has not been downloaded and, until the last activation event has started, at the first
    /// regular event. If several events have the same times, only those with the highest priority are included.
    /// </summary>
    public List<ProgressionEvent> GetEventsAllowedForPushNotifications(List<ProgressionEvent> list)
    {
        var mustRegularEventsWait = list.Exists(static journey =>
            journey.IsLastActivationEvent && !journey.IsEventActivated());
        return [.. list.Where(IsCandidate).TakeWhile(IsReady)];

        bool IsCandidate(ProgressionEvent journey) =>
            !IsOver(journey) && !journey.IsEventCompleted() && journey.AvailableByVersion() && !IsOutranked(journey);

        bool IsOutranked(ProgressionEvent journey) => list.Exists(other =>
            other.StartTime == journey.StartTime
            && other.EndTime == journey.EndTime
            && other.Priority > journey.Priority);

        bool IsReady(ProgressionEvent journey) =>
            journey.AllAssetsCached(bundleProvider) && (journey.IsEventActivation() || !mustRegularEventsWait);
    }

    /// <summary>
    /// Whether the event is over. An activation event that has not started yet has no end time, so it is not over.
    /// </summary>
    static bool IsOver(ProgressionEvent journey) =>
        journey.IsEndedByTime() && (!journey.IsEventActivation() || journey.IsEventActivated());

    /// <summary>
    /// Schedules the notification that an event has started. While journeys are locked, the notification is postponed
    /// until they unlock.
    /// </summary>
    /// <param name="earliest">If the event starts earlier, the notification is postponed until then.</param>
    void ScheduleStart(ProgressionEvent journey, DateTime earliest = default)
    {
        var unlockTime = DateTime.MinValue;
        if (!EventFeatureIsAvailableByConditions())
        {
            // If daily challenge wins unlock journeys, the time of the unlock is unknown.
            if (configs.GetUnlockJourneyType() == UnlockJourneyType.WithXDailyChallengeWins) return;

            unlockTime = GetTimeTargetForJourneyUnlock();
        }

        DateTime[] lowerLimits = [journey.StartTime, earliest, unlockTime];
        var fireTime = lowerLimits.Max();
        if (!journey.IsEventActivation() && !IsWorthAnnouncing(journey, fireTime, unlockTime)) return;

        foreach (var push in GetPushes(journey, EventStart)) Schedule(push, journey, fireTime);
    }

    /// <summary>Schedules the reminder that an event ends soon, unless journeys are locked.</summary>
    /// <param name="earliest">A reminder due at or before this time is dropped.</param>
    void ScheduleReminder(ProgressionEvent journey, DateTime earliest = default)
    {
        if (!EventFeatureIsAvailableByConditions() || !journey.IsEventEndTimeSet()) return;

        // Do not send the reminder before the event has started, which could happen if the event is short.
        var minAllowedTime = TimeUtils.Max(journey.StartTime, earliest);
        foreach (var push in GetPushes(journey, TimeBeforeEnd))
        {
            var secondsBeforeEnd = push.X;
            Schedule(push, journey, journey.EndTime.AddSeconds(-secondsBeforeEnd), minAllowedTime);
        }
    }

    static IEnumerable<ProgressionEventConfig.PushSettingsConfig> GetPushes(ProgressionEvent journey, string type) =>
        journey.Config.PushSettings.Where(push => push.Type == type);

    /// <summary>Whether a regular event still lasts long enough after the notification of its start.</summary>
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
    /// Schedules a notification, unless <paramref name="fireTime"/> is in the past or not after
    /// <paramref name="minAllowedTime"/>.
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
            time: new(fireTime),
            fingerprintId: $"{push.Type}_{journey.Id}");
    }

    static void LogAboutNotifications(string text) =>
        ZorvaneLogger.Log(text, ZorvaneLogger.Context.Notifications, ZorvaneLogger.Context.ProgressionEvents);
}
