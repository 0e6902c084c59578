using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// Tracks each level's attempts (all-time, today and this session), config ID and power-up usage, and when the player
/// last continued a lost game.
/// </summary>
public sealed class GameLevelStatsManager : SingletonLazyCreator<GameLevelStatsManager>
{
    public enum StatsType { AllTime, Daily, Session }

    public sealed class LevelStats
    {
        [JsonProperty] public int NumberOfAttempts;
        [JsonProperty] public int LevelConfigId;
        /// <summary>The local date on which the number of attempts last changed.</summary>
        [JsonProperty] public DateTime LastDataSaveTime;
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

    public void SetGameFinished(string levelId) => ChangeAttempts(levelId, 1, "incremented");

    /// <summary>
    /// Called when the player continues a lost game. Reverts <see cref="SetGameFinished"/> and resets the number of
    /// power-ups used.
    /// </summary>
    public void SetGameContinued(string levelId)
    {
        GetPowerupUsageData(levelId).ResetAmountOfUsages();
        ChangeAttempts(levelId, -1, "decremented");
    }

    /// <summary>Deletes the level's statistics, so that the next attempt counts as the first.</summary>
    public void ForgetLevel(string levelId)
    {
        foreach (var type in Enum.GetValues<StatsType>())
        {
            var stats = GetStats(type);
            var wasRemoved = stats.Value.Remove(levelId);
            if (wasRemoved) stats.Save();
        }
    }

    public void UpdatePlayOnUsageData() => playOnUsageData.ChangeValue(static usage => usage.LastUseTime = Time.Local);

    public void ResetSessionLevelAttempts() => session.SetValue([]);

    void ChangeAttempts(string levelId, int change, string verb)
    {
        foreach (var type in Enum.GetValues<StatsType>())
        {
            var stats = GetLevelStats(levelId, type);
            stats.NumberOfAttempts = Math.Max(0, stats.NumberOfAttempts + change);
            stats.LastDataSaveTime = Time.Local.Date;
            GetStats(type).Save();
        }

        ZorvaneLogger.Log(
            $"{levelId} attempts {verb}, current number: {GetLevelNumberOfAttempts(levelId)}",
            ZorvaneLogger.Context.Game);
    }

    LevelStats GetLevelStats(string levelId, StatsType type)
    {
        if (type == StatsType.Daily) ResetDataIfNeeded();

        var levels = GetStats(type).Value;
        if (levels.TryGetValue(levelId, out var stats)) return stats;

        stats = new();
        levels.Add(levelId, stats);
        return stats;
    }

    /// <summary>Clears the daily statistics if they are not from today.</summary>
    void ResetDataIfNeeded()
    {
        if (daily.Value.Count == 0) return;

        var today = Time.Local.Date;
        var isFromToday = daily.Value.Values.Any(stats => stats.LastDataSaveTime == today);
        if (!isFromToday) daily.SetValue([]);
    }

    CachedValueObserved<Dictionary<string, LevelStats>> GetStats(StatsType type) => type switch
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

/// <summary>Records when the player last continued a game after losing.</summary>
public sealed class PlayOnUsageData
{
    /// <summary>The local time at which the player last continued a game.</summary>
    [JsonProperty] public DateTime LastUseTime;
}
