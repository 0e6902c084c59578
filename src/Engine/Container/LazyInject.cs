namespace Zorvane.Engine;

/// <summary>A service that is asked for at the first read. While there is none, every read asks again.</summary>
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

/// <summary>What the container fills without knowing the service's type.</summary>
public abstract class LazyInject(Func<object?> get)
{
    internal Func<object?> Get { get; set; } = get;
}
