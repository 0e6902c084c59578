namespace Zorvane.Engine;

/// <summary>
/// A number of particles that are emitted at once. The first burst happens <see cref="At"/> seconds after the emission
/// starts. It is repeated every <see cref="Interval"/> seconds, for <see cref="Cycles"/> bursts in total. Bursts later
/// than the system's <see cref="ParticleSystem.Duration"/> are dropped. A looping system repeats the whole series.
/// </summary>
public struct Burst()
{
    public float At;
    public float Interval;
    public int Count;
    public int Cycles = 1;
}
