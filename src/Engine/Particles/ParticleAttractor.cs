namespace Zorvane.Engine;

/// <summary>Pulls the particles of a system to a position and removes each one on arrival. It works only while it is active.</summary>
public sealed class ParticleAttractor : Component
{
    public ParticleSystem? Emitter;
    /// <summary>The position to which particles are pulled. If null, it is the attractor's own position.</summary>
    public Rectangle? Target;
    /// <summary>In world units per second.</summary>
    public float MaxSpeed;
    /// <summary>Raised for each particle that arrives.</summary>
    public readonly WiredEvent Arrived = new();

    protected internal override void OnEnabled() => ParticleUpdater.Add(this);
    protected internal override void OnDisabled() => ParticleUpdater.Remove(this);

    internal void Pull()
    {
        if (!Emitter.Alive() || !Emitter.IsActiveAndEnabled) return;
        var to = Target is { Object.IsDestroyed: false } ? Target : Rectangle;
        for (var arrived = Emitter.Attract(to.WorldPosition, MaxSpeed); arrived > 0; arrived--) Arrived.Invoke();
    }
}
