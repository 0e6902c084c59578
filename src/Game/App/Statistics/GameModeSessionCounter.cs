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

    Dictionary<GameLogic.GameMode, int> Counters => saved.Value!.SessionCounters;

    /// <summary>Returns the zero-based index of the latest game counted in this mode, or 0 if there is none.</summary>
    public int GetSessionCount(GameLogic.GameMode gameMode)
    {
        var count = Counters.GetValueOrDefault(gameMode);
        Log($"Session Counter for ({gameMode}) is ({count + 1})");
        return count;
    }

    /// <param name="lastGameEndReason">
    /// Whether the player won or lost the game that they are now retrying or continuing. Null in all other cases, such
    /// as a restart in the middle of a game.
    /// </param>
    public void OnGameStarted(
        GameLogic.GameMode gameMode, bool isNewGame, bool isRetry, GameEndReason? lastGameEndReason)
    {
        var isCounted = Counters.TryGetValue(gameMode, out var count);
        if (!isNewGame)
        {
            Log($"Did not start a new ({gameMode}) game, Session Counter will remain at ({count + 1})");
            return;
        }

        var isFirstOfSession = ResetIfSessionChanged();
        if (isFirstOfSession) return;

        if (lastGameEndReason == GameEndReason.Lose)
        {
            Log($"Lost last ({gameMode}) game, Session Counter will remain at ({count + 1})");
            return;
        }
        if (lastGameEndReason is null && isRetry)
        {
            Log($"Restarted last ({gameMode}) game, from the settings menu, Level Attempt counters will be reset.");
            levelStatsManager.ResetSessionLevelAttempts();
        }

        if (isCounted) count++;
        Counters[gameMode] = count;
        saved.Save();
        Log($"Session Counter for ({gameMode}) was increased to ({count + 1})");
    }

    bool ResetIfSessionChanged()
    {
        var session = sdkStats.SessionCount;
        if (session == saved.Value!.LastSessionNumber)
        {
            Log($"Analytics Session ({session}) has not changed, Session Counters won't be reset.");
            return false;
        }

        Counters.Clear();
        saved.Value.LastSessionNumber = session;
        saved.Save();
        levelStatsManager.ResetSessionLevelAttempts();
        Log("All Session Counters and Level Attempts have been reset...");
        return true;
    }

    static void Log(string line) =>
        ZorvaneLogger.Log(line, ZorvaneLogger.Context.Game, ZorvaneLogger.Context.GameModeSessionCounter);
}
