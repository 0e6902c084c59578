namespace Zorvane.Scripts.Managers;

/// <summary>What may bring the journey to the player's mind.</summary>
public enum JourneySurfacingTriggerType { LobbyStatsViewADay = 0, ClassicGamesADay = 1, DcWin = 2, MapOpen = 3, AwardsOpen = 4 }

/// <summary>The journey service.</summary>
public sealed partial class ProgressionEventManager(IJourneySaveManager saves, IJourneyConfigManager configs) : IJourneyManager, IDebugJourneyManager
{
    /// <summary>What the journey can offer now.</summary>
    public enum EventStates { None = 0, Countdown = 1, NoAssets = 2, Active = 3, WaitForUpdate = 4, Locked = 5 }
    /// <summary>What the time means that a page of the journey counts down.</summary>
    public enum TimerState { Countdown = 0, Active = 1, Completed = 2, Locked = 3 }

    public const string StorageKeyRegular = "progression_event", StorageKeyActivation = "progression_event_activation",
        DebugStorageKey = "debug_progression_event";

    /// <summary>So long the player is left alone after a popup or before the end.</summary>
    public static readonly TimeSpan SilentTimeDuration = TimeSpan.FromMinutes(30);

    public IJourneySaveManager ProgressionSaveManager => saves;
    public IJourneyConfigManager ProgressionEventConfigManager => configs;

    /// <summary>Ends when the journeys that the server names are here, or cannot be had.</summary>
    public Task FetchingTask => Task.CompletedTask;

    public void Initialize() { }
    public void CheckSave() => saves.CheckOldSaveData();

    public int EventId => ActiveProgressionEventData!.EventData.Id;
    public int GetCurrentLevelNumber() => GetActiveEventSaveData()!.LevelCompleted;
    public int GetNextLevelNumber(bool clampLevels) => ActiveProgressionEventData!.GetNextLevelNumber(GetCurrentLevelNumber(), clampLevels);

    public ProgressionEventSaveData? GetActiveEventSaveData() => null;
    public ProgressionEventSaveData? GetPreviousEventSaveData() => null;
    public bool IsEventDataAvailable() => false;
    public bool IsEventActive() => IsEventActive(out _);
    public bool IsEventActive(out bool isCompleted) => isCompleted = false;
    public bool IsEventPlayableByConditions() => IsEventPlayableByConditions(out _);
    public bool IsEventPlayableByConditions(out bool isCompleted) => isCompleted = false;
    public bool IsEventAssetsCached() => false;
    public EventStates GetEventState() => EventStates.None;
    public IEnumerable<Level<IGameLogicComponentsProvider>> GetUncompletedLevels() => [];
    public bool HasNonShowedAwards() => false;
    public bool CheckTabToGlow() => false;
    public void ProgressionEventLevelCompleted(LevelInfo levelInfo) { }
    public void CheckEconomyActivation(ProgressionEvent eventData) { }
    public SceneObject? CreateAward(int levelNumber, SceneObject? parent) => null;
    public void UnloadAssetBundles() { }
    /// <summary>Whether the event is the short journey that invites a player in.</summary>
    public bool IsActivationJourney(int eventId) => saves.GetEventSaveData(eventId)?.ActivationType ?? false;
    public void CreateDebugLocalEventConfig() { }
    public void ResetCurrentEventProgress() { }
}
