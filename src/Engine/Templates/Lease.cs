namespace Zorvane.Engine;

/// <summary>Returns a borrowed item at the end of a <c>using</c> block, even if an exception is thrown.</summary>
public readonly struct Lease<T>(T item, Action<T> returnItem) : IDisposable
{
    public void Dispose() => returnItem(item);
}
