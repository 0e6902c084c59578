using Zorvane.Engine;

namespace Zorvane.Scripts.Game;

/// <summary>What the clips of a tile call.</summary>
public abstract class TileAnimator : Component
{
    /// <summary>One thing leaves the tile: for its goal, or it shrinks away.</summary>
    public abstract void DoFlyToTarget();
    public virtual void TriggerParticles() { }
}
