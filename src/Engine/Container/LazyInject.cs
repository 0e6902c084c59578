namespace Zorvane.Engine;

/// <summary>
/// A service that is resolved when it is first read. A null result is not cached, so the next read tries again.
/// </summary>
public sealed class LazyInject<T>(Func<object?> get) : LazyInject(get)
{
    T? value;
    bool isResolved;

    public T? Value
    {
        get
        {
            if (isResolved) return value;
            value = (T?)Get();
            isResolved = value is not null;
            return value;
        }
    }
}

/// <summary>
/// The non-generic base class, which the container uses because it knows the service's type only at run time.
/// </summary>
public abstract class LazyInject(Func<object?> get)
{
    internal Func<object?> Get { get; set; } = get;
}
