using Newtonsoft.Json;

/// <summary>Counts the games started in the session; adverts and popups are paced by it.</summary>
public sealed class ZorvaneGameStartCounterBySession : SingletonLazyCreator<ZorvaneGameStartCounterBySession>
{
    /// <summary>A count is kept with the number of its session and is worth nothing in another one.</summary>
    readonly record struct CountOfSession([property: JsonProperty("Key")] int Session, [property: JsonProperty("Value")] int Count);

    const string AllGamesKey = "GameStartBySession", NewGamesKey = "NewGameStartBySession";

    public static int CurrentSessionNumber => SDK.Stats.SessionCount;

    public int GameStartCounter => Read(AllGamesKey);
    /// <summary>Without the games that went on from an earlier start.</summary>
    public int NewGameStartCounter => Read(NewGamesKey);

    public void IncrementGameStartCounter(bool newGame)
    {
        Increment(AllGamesKey);
        if (newGame) Increment(NewGamesKey);
        Prefs.SaveSoon();
    }

    /// <summary>The first question of a session begins its count.</summary>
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
