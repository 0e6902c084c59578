namespace Zorvane.Engine;

/// <summary>Resets static state, so that several hosts can run one after another in the same process.</summary>
public static class Statics
{
    static readonly List<Action> callbacks = [];

    /// <summary>
    /// Registers a callback that resets the static state of a class. Call it once, in the static constructor of that
    /// class.
    /// </summary>
    public static void OnReset(Action reset)
    {
        lock (callbacks) callbacks.Add(reset);
    }

    /// <summary>Runs all callbacks, most recently registered first.</summary>
    public static void Reset()
    {
        Action[] all;
        lock (callbacks) all = [.. callbacks];
        for (var i = all.Length - 1; i >= 0; i--) Log.Guard(all[i]);
    }
}
