using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Emits particles and moves them, in units of its rectangle and in game time. A graphic draws them.</summary>
public sealed class ParticleSystem : Component
{
    /// <summary>Converts from one coordinate space to another.</summary>
    readonly record struct Axes(Vector3 Origin, Vector3 X, Vector3 Y)
    {
        public static readonly Axes Same = new(default, Vector3.UnitX, Vector3.UnitY);
        public Vector3 Direction(float x, float y) => x * X + y * Y;
        public Vector3 Place(float x, float y) => Origin + Direction(x, y);
    }

    const float MinLifetime = 1e-6f;
    const double Rounding = 1e-6;

    /// <summary>The maximum number of particles alive at a time. Further ones are not emitted.</summary>
    public int MaxParticles = 100;
    /// <summary>How long particles are emitted, once or in each loop, in seconds.</summary>
    public float Duration = 1;
    public float StartLifetime = 1, StartSpeed, StartSize = 20;
    /// <summary>The number of particles emitted per second.</summary>
    public float Rate;
    public float PlaybackSpeed = 1;
    /// <summary>
    /// The direction of new particles in degrees, counter-clockwise from the right, and the width of the fan around that direction.
    /// </summary>
    public float Angle = 90, Spread = 360;
    /// <summary>The largest fraction by which the speed and size of a particle are randomly reduced, from 0 to 1.</summary>
    public float Randomness;
    /// <summary>The rotation speed in degrees per second.</summary>
    public float Spin;
    /// <summary>The downward acceleration in units per second, per second.</summary>
    public float Gravity;
    public bool Loop, PlayOnEnable;
    /// <summary>Whether particles keep their place in the world when the system moves.</summary>
    public bool InWorld;
    /// <summary>Whether particles are emitted by rate and bursts. Existing particles are not affected.</summary>
    public bool Emitting = true;
    /// <summary>The size of the area around the rectangle's pivot in which particles are emitted.</summary>
    public Vector2 Box;
    public Color StartColor = Color.White;
    public SpriteSheet Sheet = new();
    public Burst[] Bursts = [];
    /// <summary>Factors over the lifetime of a particle, which is mapped to 0 to 1.</summary>
    public Curve? SizeOverLife, AlphaOverLife;
    /// <summary>Raised when the emission has ended and the last particle is gone.</summary>
    public readonly WiredEvent Stopped = new();

    /// <summary>Their positions are relative to the rectangle, or to the world if <see cref="InWorld"/> is set.</summary>
    Particle[] particles = [];
    int count;
    double time;
    double emissionRemainder;
    bool isPlaying, wasPlaying;

    /// <summary>Whether the system is emitting or any particle is alive.</summary>
    public bool IsPlaying => count > 0 || (isPlaying && Emitting);

    /// <summary>Restarts the emission, by default including all systems below.</summary>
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

    /// <summary>Ends the emission. Living particles complete their lifetime.</summary>
    public void Stop() => isPlaying = false;

    /// <summary>Emits exactly <paramref name="n"/> particles, as far as <see cref="MaxParticles"/> allows.</summary>
    public void Emit(int n) => Emit(n, Outwards());

    /// <summary>
    /// Emits exactly <paramref name="n"/> particles around a world position, as far as <see cref="MaxParticles"/> allows.
    /// </summary>
    public void Emit(int n, Vector3 world) => Emit(n, Outwards() with { Origin = InWorld ? world : Rectangle.ToLocal(world) });

    /// <summary>Copies the current state of the living particles, and returns how many were copied.</summary>
    public int CopyTo(Particle[] into)
    {
        var copied = Math.Min(count, into.Length);
        var inwards = Inwards();
        for (var i = 0; i < copied; i++)
        {
            ref var p = ref into[i];
            p = particles[i];
            var life = 1 - p.Remaining / p.Lifetime;
            p.Position = inwards.Place(p.Position.X, p.Position.Y);
            p.Velocity = inwards.Direction(p.Velocity.X, p.Velocity.Y);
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

    /// <summary>Removes all particles, so that none of them reappears when the object is reused.</summary>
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
    /// Moves every particle towards a world position, removes those that reach it and returns their number. On the way, particles gradually
    /// lose their own speed and do not expire.
    /// </summary>
    internal int Attract(Vector3 world, float maxSpeed)
    {
        var seconds = Time.Delta * PlaybackSpeed;
        var step = maxSpeed * seconds / (InWorld ? 1 : WorldUnit());
        if (!(step > 0) || !float.IsFinite(step)) return 0;
        var target = InWorld ? world : Rectangle.ToLocal(world);
        target.Z = 0;
        var left = 0;
        for (var i = 0; i < count; i++)
        {
            var p = particles[i];
            var way = target - p.Position;
            var distance = way.Length();
            if (distance <= step) continue;
            p.Position += way * (step / distance);
            p.Velocity *= p.Remaining > 0 ? Math.Max(0, 1 - 4 * seconds / p.Lifetime) : 0;
            p.Remaining = Math.Max(p.Remaining, MinLifetime);
            particles[left++] = p;
        }
        var arrived = count - left;
        count = left;
        return arrived;
    }

    internal void RemoveDead()
    {
        var left = 0;
        for (var i = 0; i < count; i++)
            if (particles[i].Remaining > 0) particles[left++] = particles[i];
        count = left;
        if (!wasPlaying || IsPlaying) return;
        wasPlaying = false;
        Stopped.Invoke();
    }

    /// <summary>Returns the conversion from the rectangle to the space in which the particles move.</summary>
    Axes Outwards()
    {
        if (!InWorld) return Axes.Same;
        var origin = Rectangle.ToWorld(default);
        return new(origin, Rectangle.ToWorld(Vector3.UnitX) - origin, Rectangle.ToWorld(Vector3.UnitY) - origin);
    }

    /// <summary>Returns the conversion from the space in which the particles move to the rectangle.</summary>
    Axes Inwards()
    {
        if (!InWorld) return Axes.Same;
        var origin = Rectangle.ToLocal(default);
        return new(origin, Rectangle.ToLocal(Vector3.UnitX) - origin, Rectangle.ToLocal(Vector3.UnitY) - origin);
    }

    /// <summary>Returns the length of one unit of the rectangle in the world.</summary>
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

    void Emit(int n, Axes outwards)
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
                Position = outwards.Place((GlobalRandom.Value - 0.5f) * Box.X, (GlobalRandom.Value - 0.5f) * Box.Y),
                Velocity = outwards.Direction(cos * speed, sin * speed),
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
