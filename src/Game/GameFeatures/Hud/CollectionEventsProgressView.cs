using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>Stands in for the view of what a game collects for an event: it shows nothing.</summary>
public sealed class CollectionEventsProgressView
{
    /// <summary>What the end of the game waits for; nothing while the view is at rest.</summary>
    public Task? ActiveBusyTask => null;

    /// <summary>Until the busy task ends.</summary>
    public void BlockInput() { }

    public void Initialize(CollectionEventsAssets? assets) { }

    /// <summary>Shows how far the objective is; nothing without one.</summary>
    public void SetObjective(Objective? objective) { }

    /// <summary>A tile that counts has left the board here.</summary>
    public void EmitParticles(Vector3 position, int count) { }
}
