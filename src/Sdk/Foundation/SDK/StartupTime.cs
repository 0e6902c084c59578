namespace Corvantis;

/// <summary>Measures how long the process has been running.</summary>
public static class StartupTime
{
    public static bool Initialized() => true;

    /// <summary>Milliseconds since the process started.</summary>
    public static long GetTimeFromStartup() => App.MillisecondsSinceProcessStart;

    /// <summary>Not supported on this platform, so always 0.</summary>
    public static long GetTimeFromStartupSysctl() => 0;
}
