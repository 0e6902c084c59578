using Newtonsoft.Json;

/// <summary>
/// Counts the games started in the current session, except tutorials. Some ads and popups depend on the counts.
/// </summary>
public sealed class ZorvaneGameStartCounterBySession : SingletonLazyCreator<ZorvaneGameStartCounterBySession>
{
    /// <summary>
    /// A count and the number of the session it belongs to, so that it can be reset when a new session begins.
    /// </summary>
    readonly record struct CountOfSession(
        [property: JsonProperty("Key")] int Session,
        [property: JsonProperty("Value")] int Count);

    const string AllGamesKey = "GameStartBySession";
    const string NewGamesKey = "NewGameStartBySession";

    public static int CurrentSessionNumber => SDK.Stats.SessionCount;

    public int GameStartCounter => Read(AllGamesKey);
    /// <summary>Same as <see cref="GameStartCounter"/>, but excludes saved games that were resumed.</summary>
    public int NewGameStartCounter => Read(NewGamesKey);

    public void IncrementGameStartCounter(bool newGame)
    {
        Increment(AllGamesKey);
        if (newGame) Increment(NewGamesKey);
        Prefs.SaveSoon();
    }

    /// <summary>Returns the count of the current session. The first call in a session resets it.</summary>
    static int Read(string key)
    {
        var (session, count) = PrefsEx.GetObject(key, new CountOfSession());
        if (session == CurrentSessionNumber) return count;

        Write(key, 0);
        return 0;
    }

    static void Increment(string key) => Write(key, Read(key) + 1);
    static void Write(string key, int count) => PrefsEx.SetObject(key, new CountOfSession(CurrentSessionNumber, count));
}
