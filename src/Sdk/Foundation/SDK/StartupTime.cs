namespace Corvantis;

/// <summary>Measures the time between the start of the process and the initialisation of the SDK.</summary>
public static class StartupTime
{
    public static bool Initialized() => true;

    /// <summary>Milliseconds since the process started.</summary>
    public static long GetTimeFromStartup() => App.MillisecondsSinceProcessStart;

    /// <summary>The same as measured by the operating system; not available on this platform.</summary>
    public static long GetTimeFromStartupSysctl() => 0;
}
