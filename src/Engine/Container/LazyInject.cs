namespace Zorvane.Engine;

/// <summary>A service that is asked for at the first read. While there is none, every read asks again.</summary>
public sealed class LazyInject<T>(Func<T?> get)
{
    T? value;
    bool known;

    public T? Value
    {
        get
        {
            if (known) return value;
            value = get();
            known = value is not null;
            return value;
        }
    }
}
