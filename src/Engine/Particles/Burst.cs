namespace Zorvane.Engine;

/// <summary>Particles born together at a time of the emission, repeated <see cref="Cycles"/> times in all.</summary>
public struct Burst()
{
    public float At, Interval;
    public int Count, Cycles = 1;
}
