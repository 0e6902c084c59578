namespace Corvantis;

/// <summary>Raises events so that a listener that fails costs the others nothing; the failure is logged.</summary>
public static class ActionExtensions
{
    public static void SafeInvoke(this Action? callback) => Log.GuardEach(callback);
    public static void SafeInvoke<T>(this Action<T>? callback, T argument) => Log.GuardEach(callback, argument);
}
