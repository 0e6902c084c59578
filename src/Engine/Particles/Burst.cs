namespace Zorvane.Engine;

/// <summary>Particles that are emitted together at a certain time, <see cref="Cycles"/> times in total.</summary>
public struct Burst()
{
    public float At, Interval;
    public int Count, Cycles = 1;
}
