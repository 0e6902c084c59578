namespace Zorvane.Engine;

/// <summary>Gives a lent item back at the end of a <c>using</c>, also when an exception ends it.</summary>
public readonly struct Lent<T>(T item, Action<T> giveBack) : IDisposable
{
    public void Dispose() => giveBack(item);
}
