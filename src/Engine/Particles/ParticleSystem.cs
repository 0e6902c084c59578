using System.Numerics;

namespace Zorvane.Engine;

/// <summary>
/// Emits particles and moves them. Lengths are in units of the rectangle, and times are in game time. A separate graphic draws the
/// particles.
/// </summary>
public sealed class ParticleSystem : Component
{
    /// <summary>Converts from one coordinate space to another.</summary>
    readonly record struct Axes(Vector3 Origin, Vector3 X, Vector3 Y)
    {
        public static readonly Axes Identity = new(default, Vector3.UnitX, Vector3.UnitY);
        public Vector3 Direction(float x, float y) => x * X + y * Y;
        public Vector3 Place(float x, float y) => Origin + Direction(x, y);
    }

    const float MinLifetime = 1e-6f;
    const double Rounding = 1e-6;

    /// <summary>The maximum number of live particles. Once it is reached, no more are emitted until some are gone.</summary>
    public int MaxParticles = 100;
    /// <summary>How long particles are emitted, in seconds. If <see cref="Loop"/> is set, this is the length of a loop.</summary>
    public float Duration = 1;
    public float StartLifetime = 1, StartSpeed, StartSize = 20;
    /// <summary>The number of particles emitted per second.</summary>
    public float Rate;
    public float PlaybackSpeed = 1;
    /// <summary>
    /// The direction of new particles in degrees, counter-clockwise from the right, and the total angle by which they spread around it.
    /// </summary>
    public float Angle = 90, Spread = 360;
    /// <summary>The maximum fraction by which each particle's speed and size are randomly reduced, from 0 to 1.</summary>
    public float Randomness;
    /// <summary>The rotation speed in degrees per second.</summary>
    public float Spin;
    /// <summary>The downward acceleration in units per second squared.</summary>
    public float Gravity;
    public bool Loop, PlayOnEnable;
    /// <summary>Whether particles keep their position in the world when the system moves.</summary>
    public bool InWorld;
    /// <summary>Whether the rate and the bursts emit new particles. Turning this off does not affect existing particles.</summary>
    public bool Emitting = true;
    /// <summary>
    /// The size of the area in which particles are emitted. It is centred on the rectangle's pivot, unless
    /// <see cref="Emit(int, Vector3)"/> specifies another position.
    /// </summary>
    public Vector2 Box;
    public Color StartColor = Color.White;
    public SpriteSheet Sheet = new();
    public Burst[] Bursts = [];
    /// <summary>
    /// Curves by which a particle's size and alpha are multiplied during its lifetime. Time 0 is its birth, and 1 is its end.
    /// </summary>
    public Curve? SizeOverLife, AlphaOverLife;
    /// <summary>Raised when the last particle is gone and no more are being emitted, but not when the system is disabled.</summary>
    public readonly WiredEvent Stopped = new();

    /// <summary>
    /// The particles, of which the first <see cref="count"/> are alive. Positions are in world space if <see cref="InWorld"/> is set.
    /// </summary>
    Particle[] particles = [];
    int count;
    double time;
    double emissionRemainder;
    bool isPlaying, wasPlaying;

    /// <summary>Whether the system is emitting or any particle is alive.</summary>
    public bool IsPlaying => count > 0 || (isPlaying && Emitting);

    /// <summary>Restarts the emission, by default including active particle systems below this one.</summary>
    public void Play(bool children = true)
    {
        isPlaying = true;
        time = emissionRemainder = 0;
        if (!children) return;
        using var _ = Borrow.List<ParticleSystem>(out var all);
        Object.CollectInChildren(all);
        foreach (var system in all)
            if (system != this) system.Play(children: false);
    }

    /// <summary>Stops the emission. Live particles complete their lifetime.</summary>
    public void Stop() => isPlaying = false;

    /// <summary>Emits a number of particles at once, limited by <see cref="MaxParticles"/>.</summary>
    public void Emit(int n) => Emit(n, LocalToParticles());

    /// <summary>Emits a number of particles at once around a world position, limited by <see cref="MaxParticles"/>.</summary>
    public void Emit(int n, Vector3 world) => Emit(n, LocalToParticles() with { Origin = InWorld ? world : Rectangle.ToLocal(world) });

    /// <summary>Copies the current state of the live particles into an array. Returns how many were copied.</summary>
    public int CopyTo(Particle[] into)
    {
        var copied = Math.Min(count, into.Length);
        var axes = ParticlesToLocal();
        for (var i = 0; i < copied; i++)
        {
            ref var p = ref into[i];
            p = particles[i];
            var life = 1 - p.Remaining / p.Lifetime;
            p.Position = axes.Place(p.Position.X, p.Position.Y);
            p.Velocity = axes.Direction(p.Velocity.X, p.Velocity.Y);
            if (SizeOverLife is { } size) p.Size *= size.At(life);
            if (AlphaOverLife is { } alpha)
                p.Color = p.Color.WithAlpha((byte)MathF.Round(p.Color.Alpha * Maths.Clamp(alpha.At(life), 0, 1)));
        }
        return copied;
    }

    protected internal override void OnEnabled()
    {
        ParticleUpdater.Add(this);
        if (PlayOnEnable) Play(children: false);
    }

    /// <summary>Removes all particles, so that none of them reappears when the system is enabled again.</summary>
    protected internal override void OnDisabled()
    {
        ParticleUpdater.Remove(this);
        isPlaying = wasPlaying = false;
        count = 0;
    }

    internal void Move(float seconds)
    {
        if (!IsPlaying) return;
        wasPlaying = true;
        var fall = new Vector3(0, Gravity * (InWorld ? WorldUnit() : 1) * seconds, 0);
        for (var i = 0; i < count; i++)
        {
            ref var p = ref particles[i];
            p.Remaining -= seconds;
            p.Velocity -= fall;
            p.Position += p.Velocity * seconds;
            p.Rotation.Z += Spin * seconds;
        }
        if (isPlaying) EmitFor(seconds);
    }

    /// <summary>
    /// Moves all particles towards a world position and removes those that reach it. Returns the number removed. On the way, particles
    /// gradually lose their own speed and do not expire.
    /// </summary>
    internal int Attract(Vector3 world, float maxSpeed)
    {
        var seconds = Time.Delta * PlaybackSpeed;
        var step = maxSpeed * seconds / (InWorld ? 1 : WorldUnit());
        if (!(step > 0) || !float.IsFinite(step)) return 0;
        var target = InWorld ? world : Rectangle.ToLocal(world);
        target.Z = 0;
        var remaining = 0;
        for (var i = 0; i < count; i++)
        {
            var p = particles[i];
            var offset = target - p.Position;
            var distance = offset.Length();
            if (distance <= step) continue;
            p.Position += offset * (step / distance);
            p.Velocity *= p.Remaining > 0 ? Math.Max(0, 1 - 4 * seconds / p.Lifetime) : 0;
            p.Remaining = Math.Max(p.Remaining, MinLifetime);
            particles[remaining++] = p;
        }
        var arrived = count - remaining;
        count = remaining;
        return arrived;
    }

    internal void RemoveDead()
    {
        var remaining = 0;
        for (var i = 0; i < count; i++)
            if (particles[i].Remaining > 0) particles[remaining++] = particles[i];
        count = remaining;
        if (!wasPlaying || IsPlaying) return;
        wasPlaying = false;
        Stopped.Invoke();
    }

    /// <summary>Returns the conversion from the rectangle's space to the space that the particles move in.</summary>
    Axes LocalToParticles()
    {
        if (!InWorld) return Axes.Identity;
        var origin = Rectangle.ToWorld(default);
        return new(origin, Rectangle.ToWorld(Vector3.UnitX) - origin, Rectangle.ToWorld(Vector3.UnitY) - origin);
    }

    /// <summary>Returns the conversion from the space that the particles move in to the rectangle's space.</summary>
    Axes ParticlesToLocal()
    {
        if (!InWorld) return Axes.Identity;
        var origin = Rectangle.ToLocal(default);
        return new(origin, Rectangle.ToLocal(Vector3.UnitX) - origin, Rectangle.ToLocal(Vector3.UnitY) - origin);
    }

    /// <summary>Returns the length of one of the rectangle's units in world units.</summary>
    float WorldUnit() => Vector3.Distance(Rectangle.ToWorld(Vector3.UnitX), Rectangle.ToWorld(default));

    void EmitFor(double seconds)
    {
        while (true)
        {
            var until = Math.Min(time + seconds, Duration);
            if (Emitting) EmitBetween(time, until);
            seconds -= until - time;
            time = until;
            if (time < Duration) return;
            isPlaying = Loop && Duration > 0;
            if (!isPlaying) return;
            time = 0;
            if (seconds <= 0) return;
        }
    }

    void EmitBetween(double from, double to)
    {
        emissionRemainder += Rate * (to - from);
        var births = (int)(emissionRemainder + Rounding);
        emissionRemainder -= births;
        foreach (var burst in Bursts)
            for (var i = 0; i < burst.Cycles; i++)
                if (burst.At + (double)burst.Interval * i is var at && at >= from && (at < to || at == Duration)) births += burst.Count;
        if (births > 0) Emit(births);
    }

    void Emit(int n, Axes axes)
    {
        if (particles.Length != MaxParticles) Array.Resize(ref particles, MaxParticles);
        count = Math.Min(count, MaxParticles);
        for (n = Math.Min(n, MaxParticles - count); n > 0; n--)
        {
            var (sin, cos) = MathF.SinCos((Angle + (GlobalRandom.Value - 0.5f) * Spread) * MathF.PI / 180);
            var speed = StartSpeed * GetRandomFactor();
            var size = StartSize * GetRandomFactor();
            var lifetime = Math.Max(StartLifetime, MinLifetime);
            particles[count++] = new()
            {
                Position = axes.Place((GlobalRandom.Value - 0.5f) * Box.X, (GlobalRandom.Value - 0.5f) * Box.Y),
                Velocity = axes.Direction(cos * speed, sin * speed),
                Size = new(size, size, 0),
                Rotation = new(0, 0, Spin == 0 ? 0 : GlobalRandom.Value * 360),
                Color = StartColor.ToSkia(),
                Lifetime = lifetime,
                Remaining = lifetime,
            };
        }
    }

    float GetRandomFactor() => 1 - Randomness * GlobalRandom.Value;
}
