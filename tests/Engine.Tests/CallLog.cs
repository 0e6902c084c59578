namespace Zorvane.Engine.Tests;

/// <summary>
/// The log of calls that test objects receive. Static, so that copies and objects created by a container can use it
/// too.
/// </summary>
static class CallLog
{
    static readonly List<string> calls = [];

    public static void Note(string call) => calls.Add(call);

    /// <summary>Returns the calls recorded since the last time and clears the log.</summary>
    public static string Take()
    {
        var taken = string.Join(", ", calls);
        calls.Clear();
        return taken;
    }
}
