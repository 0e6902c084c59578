using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// Counts the new games in each mode during the current session. The first new game of the session and retries after a
/// loss are not counted.
/// </summary>
public sealed class GameModeSessionCounter(ISdkStats sdkStats, GameLevelStatsManager levelStatsManager)
{
    sealed class Data
    {
        [JsonProperty] public Dictionary<GameLogic.GameMode, int> SessionCounters = [];
        [JsonProperty] public int LastSessionNumber;
    }

    readonly SimpleStorageSavedValue<Data> saved = new("session_counter_data", new());

    /// <summary>The index of the latest counted game in each mode. The first counted game has the index 0.</summary>
    Dictionary<GameLogic.GameMode, int> LastIndices => saved.Value!.SessionCounters;

    /// <summary>Returns the index of the latest counted game in this mode, or 0 if there is none.</summary>
    public int GetSessionCount(GameLogic.GameMode gameMode)
    {
        Log($"Session Counter for ({gameMode}) is ({GetCountToLog(gameMode)})");
        return LastIndices.GetValueOrDefault(gameMode);
    }

    /// <param name="lastGameEndReason">
    /// Whether the player won or lost the game that they are now retrying or continuing. Null in all other cases, such
    /// as a restart in the middle of a game.
    /// </param>
    public void OnGameStarted(
        GameLogic.GameMode gameMode, bool isNewGame, bool isRetry, GameEndReason? lastGameEndReason)
    {
        if (!isNewGame)
        {
            Log($"Did not start a new ({gameMode}) game, Session Counter will remain at ({GetCountToLog(gameMode)})");
            return;
        }

        var isFirstOfSession = ResetIfSessionChanged();
        if (isFirstOfSession) return;

        if (lastGameEndReason == GameEndReason.Lose)
        {
            Log($"Lost last ({gameMode}) game, Session Counter will remain at ({GetCountToLog(gameMode)})");
            return;
        }

        var wasRestarted = isRetry && lastGameEndReason is null;
        if (wasRestarted)
        {
            Log($"Restarted last ({gameMode}) game, from the settings menu, Level Attempt counters will be reset.");
            levelStatsManager.ResetSessionLevelAttempts();
        }

        LastIndices[gameMode] = LastIndices.TryGetValue(gameMode, out var lastIndex) ? lastIndex + 1 : 0;
        saved.Save();
        Log($"Session Counter for ({gameMode}) was increased to ({GetCountToLog(gameMode)})");
    }

    /// <summary>Returns the number to show in the log, which starts from 1.</summary>
    int GetCountToLog(GameLogic.GameMode gameMode) => LastIndices.GetValueOrDefault(gameMode) + 1;

    /// <summary>
    /// Resets the counters, and the attempts at each level, in a new session. Returns whether that was necessary.
    /// </summary>
    bool ResetIfSessionChanged()
    {
        var session = sdkStats.SessionCount;
        if (session == saved.Value!.LastSessionNumber)
        {
            Log($"Analytics Session ({session}) has not changed, Session Counters won't be reset.");
            return false;
        }

        LastIndices.Clear();
        saved.Value.LastSessionNumber = session;
        saved.Save();
        levelStatsManager.ResetSessionLevelAttempts();
        Log("All Session Counters and Level Attempts have been reset...");
        return true;
    }

    static void Log(string line) =>
        ZorvaneLogger.Log(line, ZorvaneLogger.Context.Game, ZorvaneLogger.Context.GameModeSessionCounter);
}
