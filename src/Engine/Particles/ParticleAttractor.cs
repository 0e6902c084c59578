namespace Zorvane.Engine;

/// <summary>
/// Pulls the particles of a system towards a target while active, and removes each particle on arrival.
/// </summary>
public sealed class ParticleAttractor : Component
{
    public ParticleSystem? Emitter;
    /// <summary>
    /// The target that particles are pulled towards. If null or destroyed, the attractor's own position is used.
    /// </summary>
    public Rectangle? Target;
    /// <summary>The speed of the pull, in world units per second.</summary>
    public float MaxSpeed;
    /// <summary>Raised for each particle that arrives.</summary>
    public readonly WiredEvent Arrived = new();

    protected internal override void OnEnabled() => ParticleUpdater.Add(this);
    protected internal override void OnDisabled() => ParticleUpdater.Remove(this);

    internal void Pull()
    {
        if (!Emitter.Alive() || !Emitter.IsActiveAndEnabled) return;

        var target = Target.Alive() ? Target : Rectangle;
        var arrivedCount = Emitter.Attract(target.WorldPosition, MaxSpeed);
        for (var i = 0; i < arrivedCount; i++) Arrived.Invoke();
    }
}
