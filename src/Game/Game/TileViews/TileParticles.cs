using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

/// <summary>What flies up from tiles that break, pop or give something away.</summary>
static class TileParticles
{
    static readonly Curve shrink = new(new(0, 1), new(1, 0));

    /// <summary>Particles of one picture, to be let off by <see cref="Burst"/>.</summary>
    public static ParticleSystem Make(Sprite picture, int count, float size, float speed, float gravity = 900, float seconds = 0.5f)
    {
        Box("Particles").Add(out ParticleSystem particles).Add(out ParticleSystemCanvasRenderer _);
        particles.Sheet.Sprite = picture;
        (particles.MaxParticles, particles.StartSize, particles.StartSpeed, particles.Gravity) = (count, size, speed, gravity);
        (particles.StartLifetime, particles.Variety, particles.Spin, particles.SizeOverLife) = (seconds, 0.6f, 200, shrink);
        return particles;
    }

    /// <summary>
    /// Particles from the middle of a tile, all that the system has room for unless a number is given. They end by themselves, whatever
    /// becomes of the tile.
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
