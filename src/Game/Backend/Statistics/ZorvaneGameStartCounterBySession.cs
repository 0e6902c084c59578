/// <summary>Stands in for the number of games started in a session, by which adverts are paced: there are no adverts.</summary>
public sealed class ZorvaneGameStartCounterBySession : SingletonLazyCreator<ZorvaneGameStartCounterBySession>
{
    public void IncrementGameStartCounter(bool newGame) { }
}
