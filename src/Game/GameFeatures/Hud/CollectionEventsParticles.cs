using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>Emits the items collected for an event as particles.</summary>
public sealed class CollectionEventsParticles : Component
{
    public ParticleSystem particleSystem = null!;

    public void Initialize(Sprite sprite) => particleSystem.Sheet.Sprite = sprite;

    public void Emit(int count) => particleSystem.Emit(count);
    public void Emit(Vector3 position, int count) => particleSystem.Emit(count, position);
}
