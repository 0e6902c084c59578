namespace Zorvane.Engine.Tests;

/// <summary>The log of calls that test objects receive. Static, because copies and containers create these objects.</summary>
static class CallLog
{
    static readonly List<string> all = [];

    public static void Note(string call) => all.Add(call);

    /// <summary>Returns the calls recorded since the last time and clears the log.</summary>
    public static string Take()
    {
        var taken = string.Join(", ", all);
        all.Clear();
        return taken;
    }
}
