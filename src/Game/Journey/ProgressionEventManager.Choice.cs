namespace Zorvane.Scripts.Managers;

// Selects the event to offer and starts it. Activation events, which are for new players, come before regular ones.
public sealed partial class ProgressionEventManager
{
    readonly ProgressionEventActivationHelper activation = new(StorageKeyActivation);
    /// <summary>Generated events for testing, which replace the regular ones if this is enabled.</summary>
    readonly SimpleStorageSavedValue<ZorvaneProgressionEvent> localEvents = new(DebugStorageKey, new());
    /// <summary>The events from which the pending event was selected.</summary>
    List<ProgressionEvent> eventsList = [];
    ProgressionEvent? pendingProgressionEventData;

    public event Action<ZorvaneProgressionEventData>? ActiveJourneyUpdated;
    /// <summary>Raised whenever the pending event has been re-evaluated, even if it is still the same one.</summary>
    public event Action? PendingEventChanged;

    public ZorvaneProgressionEventData? ActiveProgressionEventData { get; private set; }
    public ZorvaneProgressionEventData? NextProgressionEventData { get; private set; }

    public ProgressionEvent? FindPendingEvent()
    {
        eventsList = FindEventsToOffer();
        pendingProgressionEventData = CandidateEvents.FindAvailableEventData(eventsList, out var next);
        NextProgressionEventData = next is null ? null : new(next);
        SaveNewEndTime();

        Log($"Set {pendingProgressionEventData?.Id} as pending, "
            + $"activation: {pendingProgressionEventData?.IsEventActivation()}, "
            + $"last in list: {pendingProgressionEventData?.IsLastActivationEvent}");
        foreach (var bundle in PendingEventAssets()) SDK.AssetBundles.SetBundleLoadHighPriority(bundle);
        PendingEventChanged?.Invoke();
        return pendingProgressionEventData;
    }

    /// <summary>
    /// Returns the activation event to play, followed by the regular events if it is the last one and has started. If
    /// there are no activation events, returns the regular events.
    /// </summary>
    List<ProgressionEvent> FindEventsToOffer()
    {
        if (FindActivationEventToPlay() is not { } current) return LoadRegularEvents();

        var isLastAndStarted = current.IsLastActivationEvent && activation.HasActivationDate(current);
        if (!isLastAndStarted) return [current];

        var regular = LoadRegularEvents();
        activation.ActivateLastEvent(current, regular);   // also removes regular events that start too early
        return [current, .. regular];
    }

    /// <summary>
    /// Returns the first activation event that is not over, or the last one if all are over. Null if there are none.
    /// </summary>
    ProgressionEvent? FindActivationEventToPlay()
    {
        var all = LoadActivationEvents();
        foreach (var journey in all)
        {
            if (!activation.HasActivationDate(journey)) return journey;

            activation.ActivateEvent(journey);   // restores its times
            if (!journey.IsEndedByTimeOrCompleted()) return journey;
        }
        return all.LastOrDefault();
    }

    public void TrySetNewActiveEvent()
    {
        if (!EventFeatureIsAvailableByConditions()) return;
        if (IsActiveEventInProgress() && !IsActiveEventReplaced()) return;
        if (FindPendingEvent() is not { } candidate) return;

        // Load the number of other players on each level.
        foreach (var journey in eventsList.Where(static journey => journey.SocialValidationDataProvider is null))
        {
            journey.SocialValidationDataProvider = new();
            journey.SocialValidationDataProvider.TryLoadCachedData();
        }

        var isNewActivationEvent = candidate.IsEventActivation() && !activation.HasActivationDate(candidate);
        if (isNewActivationEvent)
        {
            activation.ActivateEvent(candidate);
            FindPendingEvent();   // regular events can follow the last activation event, now that it has started
        }

        // Compare by reference instead of ID: the same event from a newer file may have different times, which must be
        // saved.
        if (ActiveProgressionEventData?.EventData == candidate) return;

        var previous = ActiveProgressionEventData;
        ActiveProgressionEventData = new(candidate);
        saves.SaveActiveEventData(ActiveProgressionEventData);
        saves.CollectRewardsOfOtherEvents(candidate.Id);
        ActiveJourneyUpdated?.Invoke(ActiveProgressionEventData);
        Log($"Event set as active: {candidate.Id}, from id: {previous?.EventData.Id}, "
            + $"next id: {NextProgressionEventData?.EventData.Id}");
    }

    /// <summary>
    /// Whether the active event has started and is neither over nor completed. Its start time can be in the future, for
    /// example if it was started while the device clock was wrong. In that case, an event is selected again.
    /// </summary>
    bool IsActiveEventInProgress() =>
        ActiveProgressionEventData?.EventData is { } active
        && active.StartTime <= Time.Local
        && !active.IsEndedByTimeOrCompleted();

    /// <summary>
    /// Whether the active event cannot be played, but the pending one is downloaded. This is the case after the server
    /// has replaced or corrected the active event.
    /// </summary>
    bool IsActiveEventReplaced() =>
        pendingProgressionEventData is { } pending
        && !(IsEventPlayableByConditions() && IsEventAssetsCached())
        && (pending.Id == EventId || !IsActiveEventBeingDownloaded())
        && pending.AllAssetsCached(bundleProvider);

    /// <summary>
    /// Whether the active event can be played once its bundles are downloaded, for example because the server has
    /// updated them. The player keeps such an event, even if the server now offers another.
    /// </summary>
    bool IsActiveEventBeingDownloaded() =>
        IsEventPlayableByConditions()
        && !GetActiveEventSaveData()!.GetEventAssetIds().Exists(SDK.AssetBundles.IsBundleFailed);

    /// <summary>
    /// Saves the active event again if its end time has changed, for example because a reset device clock was
    /// corrected. Does nothing while the clock is reset, because the end time is wrong then.
    /// </summary>
    void SaveNewEndTime()
    {
        if (TimeUtils.IsClockReset || ActiveProgressionEventData is not { } active) return;

        var savedEndTime = saves.GetEventSaveData(active.EventData.Id)?.EndTime;
        if (savedEndTime != active.EventData.EndTime) saves.SaveActiveEventData(active);
    }

    public List<string> PendingEventAssets() => pendingProgressionEventData?.GetEventAssetIds() ?? [];

    /// <summary>
    /// Returns the activation events that the player is eligible for, in the order in which they are played.
    /// </summary>
    public List<ProgressionEvent> LoadActivationEvents()
    {
        if (DebugOptions.DisableActivationEvents) return [];

        Log($"Can Play Baked In Activation Events: {saves.CanPlayBakedActivationJourney}.");

        // The last event from the server can be extended until a regular event starts.
        var downloaded = activationEvents.LoadCachedData()?.Events ?? [];
        foreach (var journey in downloaded) journey.IsFlexibleActivationEvent = journey == downloaded[^1];

        // These only include events that the player is eligible for.
        var builtIn = saves.CanPlayBakedActivationJourney ? bakedInEvents.LoadBakedInActivationEvents() : [];
        List<ProgressionEvent> all =
        [
            // An event from the server replaces the built-in event with the same ID.
            .. builtIn.Where(journey => !downloaded.Exists(other => other.Id == journey.Id)),
            .. downloaded.Where(AllowedByCohortRule),
        ];
        foreach (var journey in all) journey.IsLastActivationEvent = journey == all[^1];
        return all;
    }

    /// <summary>
    /// Returns the regular events, or none until activation events have been downloaded, because those are played
    /// first.
    /// </summary>
    public List<ProgressionEvent> LoadRegularEvents() =>
        !activationEvents.HasUrl ? []
        : DebugOptions.LocalEventEnabled ? [.. localEvents.Value!.Events]
        : [.. regularEvents.LoadCachedData()?.Events ?? []];

    /// <summary>
    /// Whether the player is eligible for an activation event: they installed the game recently enough, or have already
    /// started the event. While the device clock is reset, an install date from a correct clock cannot be compared and
    /// counts as too old.
    /// </summary>
    bool AllowedByCohortRule(ProgressionEvent journey)
    {
        if (activation.HasActivationDate(journey)) return true;

        var installed = Time.ToLocal(stats.InstallDate);
        var isComparable = !TimeUtils.IsClockReset || TimeUtils.IsFromResetClock(installed);
        var daysSinceInstall = (Time.Local.Date - installed.Date).Days;
        return isComparable && daysSinceInstall <= journey.CohortDayActivationRule;
    }
}
