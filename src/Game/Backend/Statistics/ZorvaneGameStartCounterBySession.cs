/// <summary>Counts the games started in the session; adverts and popups are paced by it.</summary>
public sealed class ZorvaneGameStartCounterBySession : SingletonLazyCreator<ZorvaneGameStartCounterBySession>
{
    const string AllGamesKey = "GameStartBySession", NewGamesKey = "NewGameStartBySession";

    public int GameStartCounter => Read(AllGamesKey);
    /// <summary>Without the games that went on from an earlier start.</summary>
    public int NewGameStartCounter => Read(NewGamesKey);

    public void IncrementGameStartCounter(bool newGame)
    {
        Increment(AllGamesKey);
        if (newGame) Increment(NewGamesKey);
        Prefs.SaveSoon();
    }

    /// <summary>A count is kept with the number of its session and is worth nothing in another one.</summary>
    static int Read(string key)
    {
        var (session, count) = PrefsEx.GetObject(key, new KeyValuePair<int, int>());
        return session == SDK.Stats.SessionCount ? count : 0;
    }

    static void Increment(string key) => PrefsEx.SetObject(key, KeyValuePair.Create(SDK.Stats.SessionCount, Read(key) + 1));
}
