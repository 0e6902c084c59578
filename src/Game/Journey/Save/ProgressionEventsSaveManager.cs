using EventState = Zorvane.Scripts.Managers.ProgressEvents.ProgressionEventsSave.EventState;

namespace Zorvane.Scripts.Managers;

/// <summary>The journeys of the player as one document.</summary>
public sealed class ProgressionEventsSaveManager : IJourneySaveManager
{
    /// <summary>Changes the state of an event in place.</summary>
    public delegate void ProgressionEventsChangeAction(ref EventState state);

    public event Action? LevelCompleted;

    public IReadOnlyList<ProgressionEventSaveData> EventsSaves => [];
    public bool CanPlayBakedActivationJourney { get; set; }
    public bool IsActivationJourneyPlayedFromServer { get; set; }
    public EventState GetEventState(int id) => default;
    public ProgressionEventSaveData? GetEventSaveData(int id) => null;
    public ProgressionEventSaveData? GetPreviousEventSaveData(int? activeEventId) => null;
    public bool IsCompleted(int eventDataId) => false;
    public bool IsCompleted(int eventDataId, out bool completeAnimationPlayed) => completeAnimationPlayed = false;
    public void CheckOldSaveData() { }
    public void SaveActiveEventData(ZorvaneProgressionEventData eventData) { }
    public void CheckEventStart(int id) { }
    public void SaveEventState(int id, ProgressionEventsChangeAction changeEventState) { }
    public void SaveEventState(int id, EventState eventState) { }
    public void SaveLevelCompleted(LevelInfo levelInfo) => LevelCompleted?.Invoke();
    public void ResetEventSaveData(ZorvaneProgressionEventData data) { }
}
