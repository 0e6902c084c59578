namespace Zorvane.Engine;

/// <summary>Pulls the particles of a system to a place and takes each one in on arrival. It works only while it is active.</summary>
public sealed class ParticleAttractor : Component
{
    public ParticleSystem? Emitter;
    /// <summary>Where to; the attractor's own place without one.</summary>
    public Rectangle? Target;
    /// <summary>In world units a second.</summary>
    public float MaxSpeed;
    /// <summary>Raised for each particle.</summary>
    public readonly WiredEvent Arrived = new();

    protected internal override void OnEnabled() => ParticleSteps.Add(this);
    protected internal override void OnDisabled() => ParticleSteps.Remove(this);

    internal void Pull()
    {
        if (!Emitter.Alive() || !Emitter.IsActiveAndEnabled) return;
        var to = Target is { Object.IsDestroyed: false } ? Target : Rectangle;
        for (var arrived = Emitter.Attract(to.WorldPosition, MaxSpeed); arrived > 0; arrived--) Arrived.Invoke();
    }
}
