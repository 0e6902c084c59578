namespace Zorvane.Missions;

/// <summary>
/// One of the player's missions. It counts progress once it is started, and its reward can be collected once.
/// </summary>
public sealed class Mission(
    MissionConfig config,
    BaseMissionLogic logic,
    MissionsSaveManager saves,
    int? targetClassicScore) : IDisposable
{
    MissionStateSave state = CreateState(config, targetClassicScore);

    /// <summary>Raised when the mission has been completed.</summary>
    public event Action<Mission>? OnMissionCompleted;
    /// <summary>Raised when the reward has been collected.</summary>
    public event Action<Mission>? OnMissionCollected;

    public string Uuid => config.Uuid;
    /// <summary>One of <see cref="MissionTypes"/>.</summary>
    public string Type => config.MissionType;
    public MissionProgressState State => state.ProgressState;
    public string DescriptionAnalyticsParam => config.GetMissionDescriptionAnalyticsParam();

    /// <summary>Starts counting progress, continuing from the saved progress if there is any.</summary>
    public void Start()
    {
        if (saves.FindMissionState(Uuid) is { } saved) state = saved;
        else saves.SetMissionState(Uuid, state);

        logic.ProgressUpdate += UpdateMissionProgress;
        logic.Start();
    }

    /// <summary>Stops counting progress. The reward of a completed mission can still be collected.</summary>
    public void Dispose() => logic.ProgressUpdate -= UpdateMissionProgress;

    /// <summary>Whether the mission can currently be completed.</summary>
    public bool IsAvailable() => logic.IsAvailable(config.TargetValue);
    /// <summary>Whether missions of this type cannot always be completed.</summary>
    public bool IsConditional() => logic.IsConditional;
    public IEnumerable<GameLogic.GameMode> GetPreferredGameModes() => logic.GetPreferredGameModes();

    public MissionData GetMissionData() => new()
    {
        Uuid = Uuid,
        Type = Type,
        TitleTranslationKey = config.TitleTranslationKey,
        TextValue = state.TargetClassicScore ?? config.TargetValue,
        State = State,
        PreviousState = state.PreviousProgressState,
        PreviousProgressValue = state.PreviousValue,
        CurrentProgressValue = state.CurrentValue,
        TargetValue = config.TargetValue,
        RewardAmount = config.XpReward,
    };

    /// <summary>
    /// Whether the mission was still active when the player last saw it, and has advanced in this level since.
    /// </summary>
    public bool ProgressedInLevel(string levelId)
    {
        var wasActive = state.PreviousProgressState == MissionProgressState.Active;
        var hasAdvanced = state.PreviousValue < state.CurrentValue;
        return wasActive && hasAdvanced && state.ProgressedInLevels.Contains(levelId);
    }

    /// <summary>
    /// Collects the reward. Does nothing unless the mission is completed and the reward has not been collected yet.
    /// </summary>
    public void Collect()
    {
        if (State != MissionProgressState.Completed) return;

        state.IsCollected = true;
        saves.Save();
        OnMissionCollected?.Invoke(this);
    }

    /// <summary>Marks the current progress as seen by the player.</summary>
    public void OnMissionShowed()
    {
        state.PreviousValue = state.CurrentValue;
        state.PreviousProgressState = State;
        state.ProgressedInLevels.Clear();
        saves.Save();
    }

    public void DebugCompleteMission() => SetProgress(config.TargetValue);

    public void DebugResetMission()
    {
        state = CreateState(config, state.TargetClassicScore);
        saves.SetMissionState(Uuid, state);
    }

    public void DebugSetupCurrentValue(int value)
    {
        DebugResetMission();
        SetProgress(value);
    }

    void UpdateMissionProgress(MissionProgress progress)
    {
        if (progress.ClassicScore < state.TargetClassicScore) return;

        if (progress.LevelId is { } levelId && !state.ProgressedInLevels.Contains(levelId))
        {
            state.ProgressedInLevels.Add(levelId);
        }
        SetProgress(state.CurrentValue + progress.Increment);
    }

    void SetProgress(int value)
    {
        state.CurrentValue = value;
        if (!state.IsCompleted && value >= config.TargetValue)
        {
            state.IsCompleted = true;
            ZorvaneLogger.Log($"Mission of type {Type} set to completed.", ZorvaneLogger.Context.Missions);
            OnMissionCompleted?.Invoke(this);
        }
        saves.Save();
    }

    static MissionStateSave CreateState(MissionConfig config, int? targetClassicScore) => new()
    {
        MissionType = config.MissionType,
        Uuid = config.Uuid,
        Tier = config.Tier,
        XpReward = config.XpReward,
        TargetClassicScore = targetClassicScore,
    };
}
