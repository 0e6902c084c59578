/*
 * Keeps the journey records in one cached document and finds each by event ID. SaveActiveEventData
 * has to run before an event's progress is saved, because SaveEventState ignores an ID without a
 * record and SaveLevelCompleted throws for one. Event states are structs, so changes are made on a
 * copy and written back through SaveEventState. CheckEventStart and CheckEventEnd use flags in
 * that state to log the start and end of an event once per record. Asset bundles needed by the end
 * popup are made persistent when an event is saved and released by CheckOldSaveData.
 */
using System.Globalization;
using EventState = Zorvane.Scripts.Managers.ProgressEvents.ProgressionEventsSave.EventState;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// Stores the player's progress in a single document, with one record for each journey event that became active.
/// </summary>
public sealed class ProgressionEventsSaveManager(
    IJourneySaveKeyProvider saveKey,
    IAssetBundleProvider bundleProvider,
    IAnalytics analytics,
    LazyInject<EconomyManager> economy)
    : IJourneySaveManager
{
    /// <summary>Modifies the state of an event in place.</summary>
    public delegate void ProgressionEventsChangeAction(ref EventState state);

    /// <summary>
    /// The key is read once, when this manager is created. A later change of the debug option does
    /// not move this instance to the other document.
    /// </summary>
    readonly CachedValueObserved<ProgressionEventsSave> saved = new(new(), saveKey.GetSaveKey());

    public event Action? LevelCompleted;

    public IReadOnlyList<ProgressionEventSaveData> EventsSaves => Records;

    public bool CanPlayBakedActivationJourney
    {
        get => saved.Value.CanPlayBakedActivationJourney;
        set => saved.Value.CanPlayBakedActivationJourney = value;
    }

    public bool IsActivationJourneyPlayedFromServer
    {
        get => saved.Value.IsActivationJourneyPlayedFromServer;
        set
        {
            if (value == IsActivationJourneyPlayedFromServer) return;
            saved.ChangeValue(save => save.IsActivationJourneyPlayedFromServer = value);
        }
    }

    List<ProgressionEventSaveData> Records => saved.Value.Events;

    /// <summary>
    /// Returns a copy. Without a record or a stored state, it is the default state, in which all
    /// flags are false.
    /// </summary>
    public EventState GetEventState(int id) => GetEventSaveData(id)?.EventState ?? default;
    public ProgressionEventSaveData? GetEventSaveData(int id) => Records.Find(record => record.Id == id);

    /// <summary>
    /// Relies on the order of the records. With the IDs 5, 7 and 9, the active event 9 gives 7. For
    /// null or an unknown ID, FindIndex returns -1 and the last record, 9, is returned.
    /// </summary>
    public ProgressionEventSaveData? GetPreviousEventSaveData(int? activeEventId)
    {
        var activeIndex = Records.FindIndex(record => record.Id == activeEventId);
        return activeIndex > 0 ? Records[activeIndex - 1] : Records.LastOrDefault();
    }

    public bool IsCompleted(int eventDataId) => IsCompleted(eventDataId, out _);

    public bool IsCompleted(int eventDataId, out bool completeAnimationPlayed)
    {
        var record = GetEventSaveData(eventDataId);
        var isCompleted = record.IsCompleted();
        // The flag counts only together with completion, so a record that is not completed reports
        // false for both.
        completeAnimationPlayed = isCompleted && record!.EventState is { CompletedAnimated: true };
        return isCompleted;
    }

    /// <summary>
    /// Migrates all records before any end is logged. The first pass fills in missing bundle IDs,
    /// which the release of the bundles then uses, and one save covers the whole pass.
    /// </summary>
    public void CheckOldSaveData()
    {
        foreach (var record in Records)
        {
            record.ResolveOldSaveData();

            var hasEnded = record.GetRemainingTime() <= TimeSpan.Zero;
            // The end popup still needs these bundles, so they stay until it no longer has to be
            // shown.
            if (hasEnded && !record.NeedShowEventEndPopup(bundleProvider))
            {
                ForEachKeptBundle(record, SDK.AssetBundles.RemovePersistentBundle);
            }
        }
        saved.Save();

        foreach (var record in Records)
        {
            // An end time left at its default would give a negative remaining time and look like
            // an ended event. CheckEventEnd changes a record but not the list, so the loop may
            // continue.
            var hasEnded = record.IsEventEndTimeSet() && record.GetRemainingTime() <= TimeSpan.Zero;
            if (hasEnded) CheckEventEnd(record.Id);
        }
    }

    /// <summary>
    /// Fixes save data copied from a player on another platform, where the asset bundles have different URLs.
    /// </summary>
    public void DebugFixSaveFile()
    {
        foreach (var record in Records)
        {
            record.AssetBundleUrl = ZorvaneAssetBundleManager.ForThisPlatform(record.AssetBundleUrl);
        }
        saved.Save();
    }

    /// <summary>
    /// Adds a new event at the end of the list, which GetPreviousEventSaveData depends on. A known
    /// event keeps its place and progress.
    /// </summary>
    public void SaveActiveEventData(ZorvaneProgressionEventData eventData)
    {
        var record = GetEventSaveData(eventData.EventData.Id);
        if (record is null)
        {
            record = new(eventData);
            Records.Add(record);
        }
        else
        {
            record.UpdateValues(eventData);
        }
        saved.Save();
        // Runs after the record is filled, since UpdateValues can still resolve a missing main
        // bundle ID.
        ForEachKeptBundle(record, SDK.AssetBundles.AddPersistentBundle);
    }

    /// <summary>
    /// When the active event changes from 5 to 7, this stores 7, logs the end of 5 if its start was
    /// logged, and then logs the start of 7. Calling it again for 7 logs nothing.
    /// </summary>
    public void CheckEventStart(int id)
    {
        var previous = saved.Value.LastActiveEventId;
        if (id != previous)
        {
            saved.ChangeValue(save => save.LastActiveEventId = id);
            CheckEventEnd(previous);
        }

        if (GetEventState(id).WasEventStartSent) return;
        // The flag is stored before logging, so a repeated call returns above.
        SaveEventState(id, static (ref state) => state.WasEventStartSent = true);
        LogEvent(ZorvaneAnalytics.EventStart, id);
    }

    public void SaveEventState(int id, ProgressionEventsChangeAction changeEventState)
    {
        var state = GetEventState(id);
        changeEventState(ref state);
        SaveEventState(id, state);
    }

    public void SaveEventState(int id, EventState eventState)
    {
        var record = GetEventSaveData(id);
        if (record is null) return;

        record.EventState = eventState;
        saved.Save();
    }

    /// <summary>
    /// Progress and the pending reward ID go into the same save, so the document holds both or
    /// neither.
    /// </summary>
    public void SaveLevelCompleted(LevelInfo levelInfo)
    {
        var record = GetEventSaveData(levelInfo.Id)
            ?? throw new InvalidOperationException(
                $"Cannot save the completed level: event {levelInfo.Id} has no save data");
        var rewards = levelInfo.Config.Rewards ?? [];
        record.SetLevelCompleted(levelInfo.Number, rewards);

        var pendingId = economy.Value!.PrepareReward(
            new ProgressionEventRewardFactory(rewards),
            new("Award_Collection", "chest", subType: null, source: "Map"),
            autoCollectTime: record.EndTime);
        // Keyed by level number, so winning the same level again replaces its earlier ID.
        if (pendingId is not null) record.LevelPendingIds[levelInfo.Number] = pendingId.Value;
        saved.Save();
        // Raised after the save, so that listeners read the new progress.
        LevelCompleted?.Invoke();

        if (!rewards.HasReward(LevelReward.Medallion)) return;

        analytics.LoggingReceiveReward(
            ZorvaneAnalytics.ReceiveRewardReason.Event,
            Text(record.Id),
            ZorvaneAnalytics.ReceiveRewardType.Medallion,
            amount: 1);
        // ForEachKeptBundle leaves out the rewards bundle, so it is made persistent here, once
        // there is a medallion to show.
        if (record.AssetBundleRewards is { Length: > 0 } bundle) SDK.AssetBundles.AddPersistentBundle(bundle);
    }

    public void CollectRewardsOfOtherEvents(int id)
    {
        foreach (var record in Records)
        {
            if (record.Id == id) continue;

            foreach (var pendingId in record.LevelPendingIds.Values)
            {
                // The record keeps the IDs of collected rewards too, so the economy is asked
                // whether each one is still pending.
                if (economy.Value!.HasReward(pendingId)) economy.Value.CollectAllReward(pendingId);
            }
        }
    }

    /// <summary>
    /// Replaces the record at the same index to keep the order. The new one has no completed level,
    /// medallions or pending IDs, and its cleared flags let the start be logged again.
    /// </summary>
    public void ResetEventSaveData(ZorvaneProgressionEventData data)
    {
        var index = Records.FindIndex(record => record.Id == data.EventData.Id);
        if (index < 0) return;

        Records[index] = new(data);
        saved.Save();
    }

    void CheckEventEnd(int id)
    {
        // A missing record yields the default state, which fails the first condition, so an
        // unknown ID logs nothing.
        if (GetEventState(id) is not { WasEventStartSent: true, WasEventEndSent: false }) return;

        SaveEventState(id, static (ref state) => state.WasEventEndSent = true);
        LogEvent(ZorvaneAnalytics.EventEnd, id);
    }

    void LogEvent(string name, int id)
    {
        var record = GetEventSaveData(id);
        var levelBankId = record is null ? null : Text(record.LevelBankId);
        analytics.LoggingJourneyEvent(name, Text(id), levelBankId);
    }

    /// <summary>Runs an action for each bundle that is kept for the popup at the end of the event.</summary>
    static void ForEachKeptBundle(ProgressionEventSaveData record, Action<string> action)
    {
        string?[] bundles = [record.AssetBundle, record.AssetBundlePopups];
        foreach (var bundle in bundles)
        {
            if (!string.IsNullOrEmpty(bundle)) action(bundle);
        }
    }

    /// <summary>
    /// Keeps the IDs in analytics independent of the device's language settings.
    /// </summary>
    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
