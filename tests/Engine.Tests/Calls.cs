namespace Zorvane.Engine.Tests;

/// <summary>What the objects of a test note about themselves; shared, as copies and containers make them.</summary>
static class Calls
{
    static readonly List<string> all = [];

    public static void Note(string call) => all.Add(call);

    /// <summary>Everything noted since the last time.</summary>
    public static string Take()
    {
        var taken = string.Join(", ", all);
        all.Clear();
        return taken;
    }
}
