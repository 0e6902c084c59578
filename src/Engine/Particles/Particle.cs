using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>The current state of a particle, in units of its system's rectangle; rotation in degrees, times in seconds.</summary>
public struct Particle
{
    public Vector3 Position, Velocity, Size, Rotation;
    public SKColor Color;
    public float Remaining, Lifetime;
}
