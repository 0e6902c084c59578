namespace Zorvane.Scripts.Game;

/// <summary>The actions of a tile that animation clips can trigger.</summary>
public abstract class TileAnimator : Component
{
    /// <summary>
    /// The particles emitted by the tile. Kept outside the tile's template, so that idle tiles carry no particle
    /// system.
    /// </summary>
    public ParticleSystem? particleEffect;

    /// <summary>Makes the tile or one of its items fly to its goal, or shrink if there is no goal.</summary>
    public abstract void DoFlyToTarget();
    public abstract void PlayOpenSound();

    /// <summary>Emits the particles, which remain visible even if the tile is destroyed.</summary>
    public void TriggerParticles()
    {
        if (particleEffect.Alive()) TileParticles.Burst(particleEffect, Rectangle);
    }
}
