/*
 * Stands in for the journey manager where code under test needs only the save data of the active
 * journey. A test sets that data, and GetActiveEventSaveData hands it out. The other members do
 * nothing or return neutral values such as null, false, zero or an empty sequence.
 */
using System.Collections;

namespace Zorvane.Game.Tests;

/// <summary>A stub that provides nothing but the save data of the active journey.</summary>
sealed class StubJourneyManager : IJourneyManager
{
    /// <summary>
    /// Null until a test sets it, which means that there is no active journey.
    /// </summary>
    public ProgressionEventSaveData? Active { get; set; }

    public ProgressionEventSaveData? GetActiveEventSaveData() => Active;

    public ZorvaneProgressionEventData? ActiveProgressionEventData => null;
    public ZorvaneProgressionEventData? NextProgressionEventData => null;
    /// <summary>
    /// The empty accessors drop the handlers, so subscribing has no effect and the event is never
    /// raised.
    /// </summary>
    public event Action<ZorvaneProgressionEventData>? ActiveJourneyUpdated { add { } remove { } }
    public void Initialize() { }
    public bool IsEventActive() => false;
    public bool IsEventPlayableByConditions() => false;
    /// <summary>
    /// The assignment is also the return value, so both results are false.
    /// </summary>
    public bool IsEventPlayableByConditions(out bool isCompleted) => isCompleted = false;
    public ProgressionEventManager.EventStates GetEventState() => default;
    public int GetNextLevelNumber(bool clampLevels) => 0;
    public bool HasNonShowedAwards() => false;
    public int GetChallengesLeftForJourneyUnlock() => 0;
    public DateTime GetTimeTargetForJourneyUnlock() => default;
    public ProgressionEvent? FindPendingEvent() => null;
    public void TrySetNewActiveEvent() { }
    public IEnumerable<Level<IGameLogicComponentsProvider>> GetUncompletedLevels() => [];
    public void CheckSave() { }
    public void OpenNextGame(string screenName, bool cancelIfBlockingOfflineMatch, string placement) { }
    public void ProgressionEventLevelCompleted(LevelInfo levelInfo) { }
    /// <summary>
    /// An iterator that ends at once, so callers can run it like a real coroutine.
    /// </summary>
    public IEnumerator PreloadMapAndNextLevel() { yield break; }
    /// <summary>
    /// Ignores its arguments; in particular, the callback is never called.
    /// </summary>
    public IJob CreateJobProgressionEventPopupsJob(
        IScreenData startScreen,
        JourneySurfacingTriggerType triggerType,
        string? analyticsSourceScreen,
        Func<bool> ignorePopupShow) => SimpleJob.Nothing;
    public void SeeSurfacingPopupForActiveEvent() { }
    public bool CheckTabToGlow() => false;
    public void CheckEconomyActivation(ProgressionEvent eventData) { }
}
