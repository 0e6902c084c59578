namespace Zorvane.Scripts.Game;

/// <summary>What the clips of a tile call.</summary>
public abstract class TileAnimator : Component
{
    /// <summary>Flies up from the tile once. It lies outside the template, so that a tile at rest carries no particles.</summary>
    public ParticleSystem? particleEffect;

    /// <summary>One thing leaves the tile: for its goal, or it shrinks away.</summary>
    public abstract void DoFlyToTarget();
    public abstract void PlayOpenSound();

    /// <summary>The particles stay behind when the tile goes.</summary>
    public void TriggerParticles()
    {
        if (particleEffect.Alive()) TileParticles.Burst(particleEffect, Rectangle);
    }
}
