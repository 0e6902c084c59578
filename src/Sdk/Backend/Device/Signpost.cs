namespace Corvantis;

/// <summary>
/// Adds markers to a mobile platform's profiler. Not supported on desktop systems, so all methods return -1.
/// </summary>
public static class Signpost
{
    const int NotSupported = -1;

    public static int Put(uint code, uint first = 0, uint second = 0, uint third = 0, uint fourth = 0) =>
        NotSupported;

    public static int Start(uint code, uint first = 0, uint second = 0, uint third = 0, uint fourth = 0) =>
        NotSupported;

    public static int End(uint code, uint first = 0, uint second = 0, uint third = 0, uint fourth = 0) =>
        NotSupported;
}
