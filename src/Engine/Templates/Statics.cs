namespace Zorvane.Engine;

/// <summary>Empties static state between two hosts in one process.</summary>
public static class Statics
{
    static readonly List<Action> clears = [];

    /// <summary>Registers what empties a static holder; call it once, from the holder's static constructor.</summary>
    public static void OnReset(Action clear)
    {
        lock (clears) clears.Add(clear);
    }

    /// <summary>Empties everything, the latest registered first.</summary>
    public static void Reset()
    {
        Action[] all;
        lock (clears) all = [.. clears];
        for (var i = all.Length - 1; i >= 0; i--) Log.Guard(all[i]);
    }
}
