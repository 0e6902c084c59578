namespace Corvantis;

/// <summary>How long the start took before the SDK ran.</summary>
public static class StartupTime
{
    public static bool Initialized() => true;

    /// <summary>Milliseconds since the process began.</summary>
    public static long GetTimeFromStartup() => App.MillisecondsSinceProcessStart;

    /// <summary>A second clock that only other platforms have.</summary>
    public static long GetTimeFromStartupSysctl() => 0;
}
