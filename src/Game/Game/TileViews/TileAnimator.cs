namespace Zorvane.Scripts.Game;

/// <summary>The actions of a tile that animation clips can trigger.</summary>
public abstract class TileAnimator : Component
{
    /// <summary>The particles emitted by the tile. Kept outside the tile's template, so that idle tiles carry no particle system.</summary>
    public ParticleSystem? particleEffect;

    /// <summary>Sends one item from the tile to its goal, or shrinks it if there is no goal.</summary>
    public abstract void DoFlyToTarget();
    public abstract void PlayOpenSound();

    /// <summary>Emits the particles, which remain visible even if the tile is destroyed.</summary>
    public void TriggerParticles()
    {
        if (particleEffect.Alive()) TileParticles.Burst(particleEffect, Rectangle);
    }
}
