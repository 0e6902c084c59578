namespace Zorvane.Desktop;

/// <summary>
/// Over it the programs of a desktop talk. Where there is none, the system's library would start one for the game alone, which takes its
/// time at each start, has nobody else on it, and stays behind.
/// </summary>
static class SessionBus
{
    const string Address = "DBUS_SESSION_BUS_ADDRESS";

    /// <summary>Call it while nobody else can be reading the system's variables.</summary>
    public static void StartNone()
    {
        if (OperatingSystem.IsLinux() && !IsThere) SystemVariables.Set(Address, "disabled:");
    }

    static bool IsThere =>
        Environment.GetEnvironmentVariable(Address) is { Length: > 0 } ||
        Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { Length: > 0 } folder && File.Exists(Path.Combine(folder, "bus"));
}
