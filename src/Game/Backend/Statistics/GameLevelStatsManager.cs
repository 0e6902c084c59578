/*
 * Keeps two counts of attempts for a level: one saved with the level's config id, and one held in
 * memory for the session. Finishing a game adds one to both and continuing it takes one from both.
 * Every change writes the whole dictionary back under a single storage key.
 */
using Corvantis;
using Newtonsoft.Json;
using Zorvane.Engine;
using Zorvane.Scripts.Helpers;

/// <summary>Counts the attempts at each level and remembers the version of its rules that was played.</summary>
public sealed class GameLevelStatsManager
{
    const string Key = "LevelStats";

    sealed class LevelStats
    {
        [JsonProperty] public int Attempts;
        [JsonProperty] public int LevelConfigId;
    }

    /// <summary>
    /// After a reset the next use of Instance builds a new manager, which loads the saved levels
    /// again and starts with empty session counts.
    /// </summary>
    static GameLevelStatsManager() => Statics.OnReset(static () => Instance = null!);

    readonly Dictionary<string, LevelStats> levels = SimpleStorage.Instance.Load<Dictionary<string, LevelStats>>(Key, null) ?? [];
    readonly Dictionary<string, int> sessionAttempts = [];

    public static GameLevelStatsManager Instance { get => field ??= new(); private set; }

    public int GetLevelNumberOfAttempts(string levelId) => Of(levelId).Attempts;
    public int GetLevelNumberOfAttemptsForCurrentSession(string levelId) => sessionAttempts.GetValueOrDefault(levelId);
    public int GetSavedLevelConfigId(string levelId) => Of(levelId).LevelConfigId;

    public void SetLevelConfigId(string levelId, int id)
    {
        Of(levelId).LevelConfigId = id;
        Save();
    }

    public void SetGameFinished(string levelId) => Count(levelId, 1, "incremented");

    /// <summary>A continued game was no attempt after all.</summary>
    public void SetGameContinued(string levelId) => Count(levelId, -1, "decremented");

    /// <summary>
    /// Moves both counts by the same step and then saves. A game that is finished, continued and
    /// finished again goes 1, 0, 1 and so counts as one attempt.
    /// </summary>
    void Count(string levelId, int by, string word)
    {
        var attempts = Of(levelId).Attempts += by;
        sessionAttempts[levelId] = GetLevelNumberOfAttemptsForCurrentSession(levelId) + by;
        Save();
        ZorvaneLogger.Log($"{levelId} attempts {word}, current number: {attempts}", ZorvaneLogger.Context.Game);
    }

    /// <summary>
    /// An unknown level gets an entry with zeros, even when it is only read; that entry reaches
    /// storage with the next save.
    /// </summary>
    LevelStats Of(string levelId)
    {
        if (!levels.TryGetValue(levelId, out var stats)) levels.Add(levelId, stats = new());
        return stats;
    }

    void Save() => SimpleStorage.Instance.TrySave(Key, levels);
}
