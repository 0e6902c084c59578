namespace Zorvane.Desktop;

/// <summary>
/// The D-Bus session bus, which desktop programs use to communicate. If there is none, the system's library would start one just for the
/// game, which slows down each launch, serves no purpose and keeps running after the game has exited.
/// </summary>
static class SessionBus
{
    const string Address = "DBUS_SESSION_BUS_ADDRESS";

    /// <summary>Prevents the start of a new bus. Must be called while no other thread can be reading environment variables.</summary>
    public static void PreventAutolaunch()
    {
        if (OperatingSystem.IsLinux() && !IsAvailable) SystemVariables.Set(Address, "disabled:");
    }

    static bool IsAvailable =>
        Environment.GetEnvironmentVariable(Address) is { Length: > 0 } ||
        Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { Length: > 0 } folder && File.Exists(Path.Combine(folder, "bus"));
}
