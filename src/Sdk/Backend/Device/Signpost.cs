namespace Corvantis;

/// <summary>Marks moments for the profiler of another platform. Here nothing takes them, which is told by -1.</summary>
public static class Signpost
{
    const int NotTaken = -1;

    public static int Put(uint code, uint first = 0, uint second = 0, uint third = 0, uint fourth = 0) => NotTaken;
    public static int Start(uint code, uint first = 0, uint second = 0, uint third = 0, uint fourth = 0) => NotTaken;
    public static int End(uint code, uint first = 0, uint second = 0, uint third = 0, uint fourth = 0) => NotTaken;
}
