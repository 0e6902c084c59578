namespace Zorvane.Engine;

/// <summary>A service that is resolved when it is first read. As long as the result is null, every read tries again.</summary>
public sealed class LazyInject<T>(Func<object?> get) : LazyInject(get)
{
    T? value;
    bool known;

    public T? Value
    {
        get
        {
            if (known) return value;
            value = (T?)Get();
            known = value is not null;
            return value;
        }
    }
}

/// <summary>The non-generic base class, which the container uses because it knows the service's type only at run time.</summary>
public abstract class LazyInject(Func<object?> get)
{
    internal Func<object?> Get { get; set; } = get;
}
