namespace Zorvane.Missions;

/// <summary>
/// Runs the player's missions, which the server replaces every day, and turns their rewards into XP. The members of
/// <see cref="IMissionsManager"/> are documented there.
/// </summary>
public sealed class MissionsManager(
    SignalBus signals,
    MissionsAnalytics analytics,
    IMissionsConfigLoader configLoader,
    MissionsProvider provider,
    MissionsSaveManager saves) : IMissionsManager
{
    const int CheckMilliseconds = 1000;
    const int FirstRetryMilliseconds = 15_000;
    const int MaxRetryMilliseconds = 3_600_000;

    /// <summary>The missions that the server offers at present. The player has some of them.</summary>
    MissionAllocation? currentAllocation;
    /// <summary>The missions that the player has.</summary>
    IReadOnlyList<Mission> missions = [];
    /// <summary>
    /// The levels that the player reaches with XP. Set only once per launch, so that a new config cannot lower the
    /// player's level while they play.
    /// </summary>
    MissionsLevel? levels;

    public event Action? MissionsChanged;

    public ISavedValue<MissionsUserData> UserData => saves.UserData;
    public IntObserved MissionsToCollect { get; } = new(0);
    public DateTime AllocationLocalEndTime => Time.ToLocal(currentAllocation?.EndsAt ?? Time.Utc);

    MissionsLevel Levels => levels ?? new([]);
    /// <summary>The mission to complete a number of other missions.</summary>
    Mission? DailyGoal => missions.FirstOrDefault(static mission => mission.Type == MissionTypes.CollectXMissionsKey);

    public IReadOnlyList<Mission> GetMissions() => missions;

    public void Refresh()
    {
        var config = configLoader.Config;
        levels ??= new(config.LevelsConfig);
        Log("Missions config loaded.");

        if (config.MissionAllocation is { } allocation && !allocation.IsSameAs(currentAllocation)) Begin(allocation);
        else Log("Same config is already loaded.");

        CountMissionsToCollect();
    }

    public bool HasAnyProgressForLevel(string levelId) => GetMissionsProgressedIn(levelId).Any();

    public MissionsEndGameScreenIntent CreateMissionEndGameScreenIntent(string levelId, GameLogic.GameMode gameMode)
    {
        Mission[] progressed = [.. GetMissionsProgressedIn(levelId)];
        var mostAdvanced = progressed.MaxBy(static mission => mission.GetMissionData().NormalizedProgress);

        List<Mission> shown = [.. progressed.Where(static mission => mission.State == MissionProgressState.Completed)];
        if (shown.Count == 0 && mostAdvanced is not null) shown.Add(mostAdvanced);
        if (DailyGoal is { State: not MissionProgressState.Collected } goal) shown.Add(goal);
        return new(shown, gameMode);
    }

    // The player gains these levels with XP. They have nothing to do with the levels of the game.
    public MissionsLevelInfo GetLevelInfo(int level) => Levels.GetLevelInfo(level);
    public MissionsLevelDto GetLevelData() => Levels.GetData(GetCumulativeXp());
    public long GetXpForLevelUpToLevel(int targetLevel) => Levels.GetXpForLevelUpToLevel(targetLevel);
    public long GetCumulativeXp() => UserData.Value!.Xp;
    public void DebugSetupXp(int xp) => UserData.ChangeValue(user => user.Xp = xp);

    /// <summary>
    /// Gives the player missions from the allocation. The first allocation of a launch comes from the cached config, so
    /// its missions are usually the saved ones. A newer one may follow after the init call.
    /// </summary>
    void Begin(MissionAllocation allocation)
    {
        var isLaunch = currentAllocation is null;
        var canContinueSave = isLaunch && UserData.Value!.MissionsStates is not null;
        if (canContinueSave)
        {
            CollectReplacedMissions(allocation);
        }
        else
        {
            // Collect the rewards of completed missions before they are replaced.
            foreach (var mission in missions) mission.Collect();
            saves.CreateNewSave();
            analytics.LogNewMissionsCreated(allocation);
        }

        currentAllocation = allocation;
        foreach (var mission in missions) mission.Dispose();
        missions = provider.GetMissions(allocation.DailyTasksDisplayNumber, allocation.Missions);
        foreach (var mission in missions)
        {
            mission.OnMissionCompleted += OnMissionCompleted;
            mission.OnMissionCollected += OnMissionCollected;
            mission.Start();
        }

        MissionsChanged?.Invoke();
        TaskExtensions.RunTask(() => RequestNewMissionsAfter(allocation));
    }

    /// <summary>
    /// Collects the rewards of completed missions that are no longer offered. There are some if the game was killed
    /// after it had downloaded new missions, but before they began.
    /// </summary>
    void CollectReplacedMissions(MissionAllocation allocation)
    {
        foreach (var (uuid, state) in UserData.Value!.MissionsStates!.Value)
        {
            var isOffered = allocation.Missions.Exists(mission => mission.Uuid == uuid);
            if (isOffered || state.ProgressState != MissionProgressState.Completed) continue;

            state.IsCollected = true;
            AddXp(state.XpReward);
        }
    }

    /// <summary>Requests new missions when the current ones end, even during a game.</summary>
    async Task RequestNewMissionsAfter(MissionAllocation allocation)
    {
        while (Time.Utc < allocation.EndsAt)
        {
            await Time.Delay(CheckMilliseconds);
            if (allocation != currentAllocation) return;
        }

        // The server's clock may be behind, so new missions may not be available yet. Retry at increasing intervals of
        // up to an hour.
        var delay = FirstRetryMilliseconds;
        while (allocation == currentAllocation)
        {
            SDK.GameServer.ForceReinit();
            await Time.Delay(delay);
            delay = Math.Min(2 * delay, MaxRetryMilliseconds);
        }
    }

    void OnMissionCompleted(Mission mission)
    {
        signals.Fire(new MissionCompletedSignal(mission.Type));   // advances the daily goal
        CountMissionsToCollect();

        // The goal has already counted this mission, and keeps counting beyond its target.
        var goal = DailyGoal?.GetMissionData();
        var countedForGoal = mission != DailyGoal && goal is not null && goal.CurrentProgressValue <= goal.TargetValue;
        var createdAt = UserData.Value!.MissionsStates!.CreatedAt;
        analytics.LogMissionCompleted(createdAt, mission.DescriptionAnalyticsParam, countedForGoal, mission.Uuid);
    }

    void OnMissionCollected(Mission mission)
    {
        AddXp(mission.GetMissionData().RewardAmount);
        signals.Fire(new MissionCollectedSignal(mission.Type));
        CountMissionsToCollect();
    }

    void AddXp(long amount)
    {
        var previousLevel = GetLevelData().CurrentLevelInfo.Level;
        UserData.ChangeValue(user => user.Xp += amount);

        var (levelInfo, xp) = GetLevelData();
        if (levelInfo.Level > previousLevel) analytics.LogDailyMissionsLevelUp(xp, levelInfo.Level);
    }

    void CountMissionsToCollect() =>
        MissionsToCollect.Value = missions.Count(static mission => mission.State == MissionProgressState.Completed);

    IEnumerable<Mission> GetMissionsProgressedIn(string levelId) => missions
        .Where(static mission => mission.State != MissionProgressState.Collected)
        .Where(mission => mission.ProgressedInLevel(levelId));

    static void Log(string line) => ZorvaneLogger.Log(line, ZorvaneLogger.Context.Missions);
}
