namespace Corvantis;

/// <summary>Raises events so that an exception in one listener is logged and does not affect the others.</summary>
public static class ActionExtensions
{
    public static void SafeInvoke(this Action? callback) => Log.GuardEach(callback);
    public static void SafeInvoke<T>(this Action<T>? callback, T argument) => Log.GuardEach(callback, argument);

    public static void SafeInvoke<T1, T2>(this Action<T1, T2>? callback, T1 first, T2 second)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(callback))
        {
            Log.Guard(() => listener(first, second));
        }
    }
}
