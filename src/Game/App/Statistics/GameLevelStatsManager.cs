using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// Tracks each level's attempts (all-time, today and this session), config ID and power-up usage, and when the player
/// last paid to continue a lost game.
/// </summary>
public sealed class GameLevelStatsManager : SingletonLazyCreator<GameLevelStatsManager>
{
    public enum StatsType { AllTime, Daily, Session }

    public sealed class LevelStats
    {
        [JsonProperty] public int NumberOfAttempts;
        /// <summary>The ID of the config that was last played. Only stored in the all-time statistics.</summary>
        [JsonProperty] public int LevelConfigId;
        /// <summary>The local date on which the number of attempts last changed.</summary>
        [JsonProperty] public DateTime LastDataSaveTime;
        /// <summary>Only stored in the all-time statistics.</summary>
        [JsonProperty] public PowerupUsageData? PowerupUsageData;
    }

    readonly CachedValueObserved<Dictionary<string, LevelStats>> allTime = new([], "GameLevelsInfo");
    readonly CachedValueObserved<Dictionary<string, LevelStats>> daily = new([], "GameLevelsInfoDaily");
    readonly CachedValueObserved<Dictionary<string, LevelStats>> session = new([], "GameLevelsInfoSession");
    readonly SimpleStorageSavedValue<PlayOnUsageData> playOnUsageData = new(nameof(PlayOnUsageData), new());

    public PlayOnUsageData PlayOnUsageData => playOnUsageData.Value!;

    public int GetLevelNumberOfAttempts(string levelId) => GetLevelStats(levelId, StatsType.AllTime).NumberOfAttempts;

    public int GetLevelNumberOfAttemptsForCurrentSession(string levelId) =>
        GetLevelStats(levelId, StatsType.Session).NumberOfAttempts;

    public int GetClassicDailyAttempts() => GetLevelStats(ClassicGameUtil.LevelId, StatsType.Daily).NumberOfAttempts;

    public int GetSavedLevelConfigId(string levelId) => GetLevelStats(levelId, StatsType.AllTime).LevelConfigId;

    public void SetLevelConfigId(string levelId, int levelConfigId)
    {
        GetLevelStats(levelId, StatsType.AllTime).LevelConfigId = levelConfigId;
        allTime.Save();
    }

    public PowerupUsageData GetPowerupUsageData(string levelId) =>
        GetLevelStats(levelId, StatsType.AllTime).PowerupUsageData ??= new();

    public int GetAmountOfPurchases(string levelId, RewardType type) =>
        GetPowerupUsageData(levelId).amountOfPurchases.GetValueOrDefault(type);

    public int GetAmountOfUsages(string levelId, RewardType type) =>
        GetPowerupUsageData(levelId).amountOfUsages.GetValueOrDefault(type);

    public void SetAmountOfPurchases(string levelId, RewardType type, int value)
    {
        GetPowerupUsageData(levelId).amountOfPurchases[type] = value;
        allTime.Save();
    }

    public void SetAmountOfUsages(string levelId, RewardType type, int value)
    {
        GetPowerupUsageData(levelId).amountOfUsages[type] = value;
        allTime.Save();
    }

    /// <summary>Counts an attempt at the level. Called at the end of each game.</summary>
    public void SetGameFinished(string levelId) => ChangeAttempts(levelId, change: 1);

    /// <summary>
    /// Called when the player continues a lost game. Reverts <see cref="SetGameFinished"/> and resets the number of
    /// power-ups used.
    /// </summary>
    public void SetGameContinued(string levelId)
    {
        GetPowerupUsageData(levelId).ResetAmountOfUsages();
        ChangeAttempts(levelId, change: -1);
    }

    /// <summary>Deletes the level's statistics, so that the next attempt counts as the first.</summary>
    public void ForgetLevel(string levelId)
    {
        foreach (var type in Enum.GetValues<StatsType>())
        {
            var levels = GetLevels(type);
            var wasRemoved = levels.Value.Remove(levelId);
            if (wasRemoved) levels.Save();
        }
    }

    /// <summary>Called when the player has paid to continue a lost game.</summary>
    public void UpdatePlayOnUsageData() => playOnUsageData.ChangeValue(static usage => usage.LastUseTime = Time.Local);

    public void ResetSessionLevelAttempts() => session.SetValue([]);

    void ChangeAttempts(string levelId, int change)
    {
        foreach (var type in Enum.GetValues<StatsType>())
        {
            var stats = GetLevelStats(levelId, type);
            stats.NumberOfAttempts = Math.Max(0, stats.NumberOfAttempts + change);
            stats.LastDataSaveTime = Time.Local.Date;
            GetLevels(type).Save();
        }

        var verb = change > 0 ? "incremented" : "decremented";
        ZorvaneLogger.Log(
            $"{levelId} attempts {verb}, current number: {GetLevelNumberOfAttempts(levelId)}",
            ZorvaneLogger.Context.Game);
    }

    /// <summary>Returns the statistics of a level. Adds an empty record if there is none.</summary>
    LevelStats GetLevelStats(string levelId, StatsType type)
    {
        if (type == StatsType.Daily) ClearOutdatedDailyStats();

        var levels = GetLevels(type).Value;
        if (levels.TryGetValue(levelId, out var stats)) return stats;

        stats = new();
        levels.Add(levelId, stats);
        return stats;
    }

    void ClearOutdatedDailyStats()
    {
        if (daily.Value.Count == 0) return;

        var today = Time.Local.Date;
        var isFromToday = daily.Value.Values.Any(stats => stats.LastDataSaveTime == today);
        if (!isFromToday) daily.SetValue([]);
    }

    /// <summary>Returns the statistics of all levels by level ID.</summary>
    CachedValueObserved<Dictionary<string, LevelStats>> GetLevels(StatsType type) => type switch
    {
        StatsType.Daily => daily,
        StatsType.Session => session,
        _ => allTime,
    };
}

/// <summary>Counts how often the player buys and uses each type of power-up on a level.</summary>
public sealed class PowerupUsageData
{
    [JsonProperty] public Dictionary<RewardType, int> amountOfPurchases = [];
    [JsonProperty] public Dictionary<RewardType, int> amountOfUsages = [];

    public void ResetAmountOfPurchase() => amountOfPurchases.Clear();
    public void ResetAmountOfUsages() => amountOfUsages.Clear();
}

/// <summary>Records when the player last paid to continue a lost game.</summary>
public sealed class PlayOnUsageData
{
    /// <summary>The local time of the last payment.</summary>
    [JsonProperty] public DateTime LastUseTime;
}
