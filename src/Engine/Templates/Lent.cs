namespace Zorvane.Engine;

/// <summary>Returns a borrowed item at the end of a <c>using</c> block, even if an exception is thrown.</summary>
public readonly struct Lent<T>(T item, Action<T> giveBack) : IDisposable
{
    public void Dispose() => giveBack(item);
}
