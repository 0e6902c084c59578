// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Remaining counts down from Lifetime, so the age is 1 - Remaining / Lifetime: 0.5 s left of 2 s
/// gives 0.75.
/// </summary>
public struct Particle { public Vector3 Position, Velocity, Size, Rotation; public SKColor Color; public float Remaining, Lifetime; }
/// <summary>
/// No field has an initializer, so Cycles is 0 until it is set.
/// </summary>
public struct Burst { public float At, Interval; public int Count, Cycles; }
/// <summary>
/// A default value has On false, no sprite and zero tiles.
/// </summary>
public struct Sheet { public bool On; public Sprite? Sprite; public int TilesX, TilesY, Cycles; }
public sealed class ParticleSystem : Component
{
    /// <summary>
    /// Rate starts at 0, so by default only bursts or explicit calls can supply particles.
    /// </summary>
    public int MaxParticles = 100; public float Duration = 1, StartLifetime = 1, StartSpeed, StartSize = 20, Rate, PlaybackSpeed = 1, Angle, Spread, Spin, Gravity;
    /// <summary>
    /// Bursts starts empty rather than null, so it can be looped over at once.
    /// </summary>
    public bool Loop, PlayOnEnable, InWorld, Emitting = true; public Vector2 Box; public Color StartColor = new(1, 1, 1); public Sheet Sheet; public Burst[] Bursts = [];
    /// <summary>
    /// A null curve leaves the size or alpha unchanged over a particle's life.
    /// </summary>
    public Curve? SizeOverLife, AlphaOverLife; public readonly WiredEvent Stopped = new(); public bool IsPlaying => throw new NotImplementedException();
    public void Play(bool children = true) => throw new NotImplementedException(); public void Stop() => throw new NotImplementedException(); public void Emit(int n) => throw new NotImplementedException(); public void Emit(int n, Vector3 world) => throw new NotImplementedException(); public int CopyTo(Particle[] into) => throw new NotImplementedException();
}
/// <summary>
/// MaxSpeed starts at 0, which pulls nothing until it is set.
/// </summary>
public sealed class ParticleAttractor : Component { public ParticleSystem? Emitter; public Rectangle? Target; public float MaxSpeed; public readonly WiredEvent Arrived = new(); }
