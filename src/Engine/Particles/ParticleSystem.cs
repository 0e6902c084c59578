using System.Numerics;

namespace Zorvane.Engine;

/// <summary>
/// Emits particles and moves them. Lengths are in units of the rectangle, and times are in game time. A separate
/// graphic draws the particles.
/// </summary>
public sealed class ParticleSystem : Component
{
    /// <summary>
    /// The shortest possible lifetime. It must not be 0, because the age is measured as a fraction of it.
    /// </summary>
    const float MinLifetime = 1e-6f;

    /// <summary>Prevents rounding errors from delaying a particle until the next step.</summary>
    const double RoundingTolerance = 1e-6;

    /// <summary>
    /// How quickly attracted particles lose their own speed: most of it within 1/4 of their lifetime.
    /// </summary>
    const float AttractionBrake = 4;

    /// <summary>
    /// The maximum number of live particles. Once it is reached, no more are emitted until some are gone.
    /// </summary>
    public int MaxParticles = 100;
    public bool PlayOnEnable;
    public float PlaybackSpeed = 1;

    /// <summary>
    /// How long particles are emitted, in seconds. If <see cref="Loop"/> is set, this is the length of a loop.
    /// </summary>
    public float Duration = 1;
    public bool Loop;
    /// <summary>The number of particles emitted per second.</summary>
    public float Rate;
    public Burst[] Bursts = [];
    /// <summary>
    /// Whether the rate and the bursts emit new particles. Turning this off does not affect existing particles.
    /// </summary>
    public bool Emitting = true;

    /// <summary>
    /// The size of the area in which particles are emitted. It is centred on the rectangle's pivot, unless
    /// <see cref="Emit(int, Vector3)"/> specifies another position.
    /// </summary>
    public Vector2 Box;
    /// <summary>The direction of new particles in degrees, counter-clockwise from the right.</summary>
    public float Angle = 90;
    /// <summary>The total angle by which new particles spread around their direction, in degrees.</summary>
    public float Spread = 360;
    public float StartLifetime = 1;
    public float StartSpeed;
    public float StartSize = 20;
    /// <summary>
    /// The maximum fraction by which each particle's speed and size are randomly reduced, from 0 to 1.
    /// </summary>
    public float Randomness;
    public Color StartColor = Color.White;

    /// <summary>Whether particles keep their position in the world when the system moves.</summary>
    public bool InWorld;
    /// <summary>The downward acceleration in units per second squared.</summary>
    public float Gravity;
    /// <summary>The rotation speed in degrees per second.</summary>
    public float Spin;

    /// <summary>The image of the particles.</summary>
    public SpriteSheet Sheet = new();
    /// <summary>
    /// The curve by which a particle's size is multiplied during its lifetime. Time 0 is its birth, and 1 is its end.
    /// </summary>
    public Curve? SizeOverLife;
    /// <summary>Like <see cref="SizeOverLife"/>, but for a particle's alpha.</summary>
    public Curve? AlphaOverLife;

    /// <summary>
    /// Raised when the last particle is gone and no more are being emitted, but not when the system is disabled.
    /// </summary>
    public readonly WiredEvent Stopped = new();

    /// <summary>
    /// The particles, of which the first <see cref="liveCount"/> are alive. Positions and velocities are in world space
    /// if <see cref="InWorld"/> is set, otherwise in the rectangle's space.
    /// </summary>
    Particle[] particles = [];
    int liveCount;

    /// <summary>Whether the emission has started, and neither been stopped nor reached its end.</summary>
    bool isRunning;
    /// <summary>How long the emission or its current loop has been running, in seconds.</summary>
    double emissionTime;
    /// <summary>The fraction of a particle that the rate has added up to since the last whole one.</summary>
    double emissionRemainder;
    /// <summary>Whether the system has been playing since <see cref="Stopped"/> was last raised.</summary>
    bool hasPlayed;

    /// <summary>Whether the system is emitting or any particle is alive.</summary>
    public bool IsPlaying => liveCount > 0 || (isRunning && Emitting);

    /// <summary>Restarts the emission, by default including active particle systems below this one.</summary>
    public void Play(bool children = true)
    {
        isRunning = true;
        emissionTime = 0;
        emissionRemainder = 0;
        if (!children) return;

        using var _ = Borrow.List<ParticleSystem>(out var systems);
        Object.CollectInChildren(systems);
        foreach (var system in systems)
        {
            if (system != this) system.Play(children: false);
        }
    }

    /// <summary>Stops the emission. Live particles complete their lifetime.</summary>
    public void Stop() => isRunning = false;

    /// <summary>Emits a number of particles at once, limited by <see cref="MaxParticles"/>.</summary>
    public void Emit(int amount) => AddParticles(amount, LocalToParticles());

    /// <summary>
    /// Emits a number of particles at once around a world position, limited by <see cref="MaxParticles"/>.
    /// </summary>
    public void Emit(int amount, Vector3 world)
    {
        var toParticles = LocalToParticles();
        toParticles.Translation = InWorld ? world : Rectangle.ToLocal(world);
        AddParticles(amount, toParticles);
    }

    /// <summary>
    /// Copies the live particles into an array, in the rectangle's space and with the curves applied. Returns how many
    /// were copied.
    /// </summary>
    public int CopyTo(Particle[] into)
    {
        var copied = Math.Min(liveCount, into.Length);
        var toLocal = ParticlesToLocal();
        for (var i = 0; i < copied; i++)
        {
            ref var copy = ref into[i];
            copy = particles[i];
            copy.Position = Vector3.Transform(copy.Position, toLocal);
            copy.Velocity = Vector3.TransformNormal(copy.Velocity, toLocal);
            ApplyCurves(ref copy);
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
        isRunning = false;
        hasPlayed = false;
        liveCount = 0;
    }

    /// <summary>
    /// Moves the particles, then emits new ones. Expired particles remain until <see cref="CompleteStep"/>, so that an
    /// attraction can keep them alive.
    /// </summary>
    internal void Advance(float seconds)
    {
        if (!IsPlaying) return;

        hasPlayed = true;
        MoveParticles(seconds);
        if (isRunning) EmitFor(seconds);
    }

    /// <summary>
    /// Moves all particles towards a world position and removes those that reach it. Returns the number removed. On the
    /// way, particles gradually lose their own speed and do not expire.
    /// </summary>
    /// <param name="speed">The speed of the attraction, in world units per second.</param>
    internal int Attract(Vector3 world, float speed)
    {
        var seconds = Time.Delta * PlaybackSpeed;
        var worldStep = speed * seconds;
        var step = InWorld ? worldStep : worldStep / WorldScale;
        // While the rectangle is scaled to nothing, the step is infinite or not a number.
        var canMove = step > 0 && float.IsFinite(step);
        if (!canMove) return 0;

        var target = InWorld ? world : Rectangle.ToLocal(world);
        target.Z = 0;

        var keptCount = 0;
        for (var i = 0; i < liveCount; i++)
        {
            var particle = particles[i];
            var offset = target - particle.Position;
            var distance = offset.Length();
            if (distance <= step) continue;

            particle.Position += offset * (step / distance);
            if (particle.Remaining > 0)
            {
                particle.Velocity *= Math.Max(0, 1 - AttractionBrake * seconds / particle.Lifetime);
            }
            else
            {
                particle.Velocity = default;
                particle.Remaining = MinLifetime;   // do not let the particle expire before it arrives
            }
            particles[keptCount++] = particle;
        }

        var arrived = liveCount - keptCount;
        liveCount = keptCount;
        return arrived;
    }

    /// <summary>
    /// Removes expired particles, and raises <see cref="Stopped"/> if the system has just come to its end.
    /// </summary>
    internal void CompleteStep()
    {
        var keptCount = 0;
        for (var i = 0; i < liveCount; i++)
        {
            if (particles[i].Remaining > 0) particles[keptCount++] = particles[i];
        }
        liveCount = keptCount;

        if (hasPlayed && !IsPlaying)
        {
            hasPlayed = false;
            Stopped.Invoke();
        }
    }

    /// <summary>Returns the transform from the rectangle's space to the space that the particles move in.</summary>
    Matrix4x4 LocalToParticles() => InWorld ? Rectangle.LocalToWorld : Matrix4x4.Identity;

    /// <summary>
    /// Returns the transform from the space that the particles move in to the rectangle's space. If the rectangle is
    /// scaled to zero, it moves all particles to the origin.
    /// </summary>
    Matrix4x4 ParticlesToLocal()
    {
        if (!InWorld) return Matrix4x4.Identity;
        return Matrix4x4.Invert(Rectangle.LocalToWorld, out var worldToLocal) ? worldToLocal : default;
    }

    /// <summary>Multiplies a particle's size and alpha by the values that the curves have at its age.</summary>
    void ApplyCurves(ref Particle particle)
    {
        var age = 1 - particle.Remaining / particle.Lifetime;
        if (SizeOverLife is not null) particle.Size *= SizeOverLife.At(age);
        if (AlphaOverLife is not null)
        {
            var opacity = Maths.Clamp(AlphaOverLife.At(age), 0, 1);
            var alpha = MathF.Round(particle.Color.Alpha * opacity);
            particle.Color = particle.Color.WithAlpha((byte)alpha);
        }
    }

    void MoveParticles(float seconds)
    {
        var gravity = InWorld ? Gravity * WorldScale : Gravity;
        var velocityChange = new Vector3(0, -gravity * seconds, 0);
        for (var i = 0; i < liveCount; i++)
        {
            ref var particle = ref particles[i];
            particle.Remaining -= seconds;
            particle.Velocity += velocityChange;
            particle.Position += particle.Velocity * seconds;
            particle.Rotation.Z += Spin * seconds;
        }
    }

    /// <summary>The length of one of the rectangle's units, in world units.</summary>
    float WorldScale => Vector3.Distance(Rectangle.ToWorld(Vector3.UnitX), Rectangle.ToWorld(default));

    /// <summary>
    /// Continues the emission for some time, which may include its end or the beginning of another loop.
    /// </summary>
    void EmitFor(double seconds)
    {
        do
        {
            var end = Math.Min(emissionTime + seconds, Duration);
            if (Emitting) EmitBetween(emissionTime, end);
            seconds -= end - emissionTime;
            emissionTime = end;
            if (emissionTime < Duration) return;

            var startsAgain = Loop && Duration > 0;
            if (!startsAgain)
            {
                isRunning = false;
                return;
            }
            emissionTime = 0;
        }
        while (seconds > 0);
    }

    /// <summary>Emits the particles due in one step of the emission, given by its start and end time.</summary>
    void EmitBetween(double start, double end)
    {
        emissionRemainder += Rate * (end - start);
        var amount = (int)(emissionRemainder + RoundingTolerance);
        emissionRemainder -= amount;

        // A burst at the end of a step belongs to the next one, unless this is the last.
        var isLastStep = end == Duration;
        foreach (var burst in Bursts)
        {
            for (var i = 0; i < burst.Cycles; i++)
            {
                var time = burst.At + (double)burst.Interval * i;
                var isBeforeEnd = isLastStep ? time <= end : time < end;
                if (time >= start && isBeforeEnd) amount += burst.Count;
            }
        }

        if (amount > 0) Emit(amount);
    }

    void AddParticles(int amount, in Matrix4x4 toParticles)
    {
        if (particles.Length != MaxParticles) Array.Resize(ref particles, MaxParticles);
        liveCount = Math.Min(liveCount, MaxParticles);

        amount = Math.Min(amount, MaxParticles - liveCount);
        for (var i = 0; i < amount; i++) particles[liveCount++] = CreateParticle(toParticles);
    }

    Particle CreateParticle(in Matrix4x4 toParticles)
    {
        var angle = Angle + GetRandomOffset(Spread);
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        var speed = StartSpeed * GetRandomFactor();
        var size = StartSize * GetRandomFactor();
        var lifetime = Math.Max(StartLifetime, MinLifetime);
        var position = new Vector3(GetRandomOffset(Box.X), GetRandomOffset(Box.Y), 0);
        var velocity = new Vector3(cos * speed, sin * speed, 0);
        var rotation = Spin == 0 ? 0 : GlobalRandom.Value * 360;   // particles that do not spin stay upright
        return new()
        {
            Position = Vector3.Transform(position, toParticles),
            Velocity = Vector3.TransformNormal(velocity, toParticles),
            Size = new(size, size, 0),
            Rotation = new(0, 0, rotation),
            Color = StartColor.ToSkia(),
            Lifetime = lifetime,
            Remaining = lifetime,
        };
    }

    /// <summary>Returns a random number in a range of this width, centred on 0.</summary>
    static float GetRandomOffset(float range) => (GlobalRandom.Value - 0.5f) * range;

    /// <summary>Returns the factor that reduces a particle's speed or size, see <see cref="Randomness"/>.</summary>
    float GetRandomFactor() => 1 - Randomness * GlobalRandom.Value;
}
