namespace Zorvane.Desktop;

/// <summary>
/// The D-Bus session bus, through which desktop programs communicate. If there is none, the system's library would
/// start one just for the game. This would delay the first picture by 20 ms for no benefit, and the bus would keep
/// running after the game has exited.
/// </summary>
static class SessionBus
{
    const string Address = "DBUS_SESSION_BUS_ADDRESS";

    /// <summary>
    /// Prevents a new bus from being started. Call this while no other thread can be reading environment variables.
    /// </summary>
    public static void PreventAutolaunch()
    {
        if (OperatingSystem.IsLinux() && !IsAvailable) SystemVariables.Set(Address, "disabled:");
    }

    static bool IsAvailable
    {
        get
        {
            var address = Environment.GetEnvironmentVariable(Address);
            if (!string.IsNullOrEmpty(address)) return true;

            var folder = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR");
            return !string.IsNullOrEmpty(folder) && File.Exists(Path.Combine(folder, "bus"));
        }
    }
}
