namespace Zorvane.Engine;

/// <summary>
/// A number of particles that are emitted at once. The first burst happens at <see cref="At"/> seconds. It is repeated every
/// <see cref="Interval"/> seconds, until there have been <see cref="Cycles"/> bursts in total.
/// </summary>
public struct Burst()
{
    public float At, Interval;
    public int Count, Cycles = 1;
}
