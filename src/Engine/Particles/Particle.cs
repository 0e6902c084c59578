using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// The state of a particle, as copied from its system. Lengths are in units of the system's rectangle, rotations in
/// degrees and times in seconds.
/// </summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;
    public Vector3 Size;
    public Vector3 Rotation;
    public SKColor Color;
    public float Remaining;
    public float Lifetime;
}
