using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

/// <summary>The particle effects of tiles.</summary>
static class TileParticles
{
    static readonly Curve shrink = new(new(0, 1), new(1, 0));

    /// <summary>Creates a particle system for a single image, to be used with <see cref="Burst"/>.</summary>
    public static ParticleSystem Make(
        Sprite picture, int count, float size, float speed, float gravity = 900, float seconds = 0.5f)
    {
        Box("Particles").Add(out ParticleSystem particles).Add(out ParticleSystemCanvasRenderer _);
        particles.Sheet.Sprite = picture;
        particles.MaxParticles = count;
        particles.StartSize = size;
        particles.StartSpeed = speed;
        particles.Gravity = gravity;
        particles.StartLifetime = seconds;
        particles.Randomness = 0.6f;
        particles.Spin = 200;
        particles.SizeOverLife = shrink;
        return particles;
    }

    /// <summary>
    /// Emits particles from a tile, by default as many as the system allows. They remain visible even if the tile is
    /// destroyed, and are removed automatically.
    /// </summary>
    public static void Burst(ParticleSystem particles, Rectangle tile, int count = int.MaxValue)
    {
        var copy = particles.Instantiate(tile.Object.Parent);
        copy.Rectangle.WorldPosition = tile.WorldPosition;
        copy.Box = tile.Size * 0.5f;
        copy.Emit(count);
        copy.Object.Destroy(copy.StartLifetime);
    }
}
