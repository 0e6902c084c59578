/*
 * Checks the mesh that a particle system draws on a canvas. The constructor builds a canvas with
 * the renderer, which brings its own ParticleSystem, and adds a recorder that receives the mesh as
 * a modifier. Tests emit particles, run frames so that the mesh is rebuilt, and then examine the
 * recorded corners, six in a row for each particle.
 */
namespace Zorvane.Game.Tests.UiKit;

public sealed class CanvasParticleTests : GameTest
{
    /// <summary>Records the triangles of the last mesh.</summary>
    sealed class MeshRecorder : Component, IMeshModifier
    {
        public readonly List<Vertex> Corners = [];
        public void ModifyMesh(MeshBuilder mesh) => mesh.CopyTrianglesTo(Corners);
    }

    /// <summary>Each particle consists of two triangles.</summary>
    const int CornersPerParticle = 6;

    readonly ParticleSystem system;
    readonly ParticleSystemCanvasRenderer graphic;
    readonly MeshRecorder mesh;

    public CanvasParticleTests()
    {
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();

        var particles = SceneObject.Create("Particles", canvas);
        graphic = particles.Add<ParticleSystemCanvasRenderer>();
        system = particles.Get<ParticleSystem>()!;
        mesh = particles.Add<MeshRecorder>();

        system.MaxParticles = 50;
        system.StartSize = 10;
    }

    [Fact]
    public void A_particle_is_a_square_in_the_colour_of_the_graphic()
    {
        // The place is given in the system's own coordinates but Emit takes world ones. With a
        // size of 10, the square around (100, 50) reaches from 95 to 105 and from 45 to 55.
        system.Emit(3, system.Rectangle.ToWorld(new(100, 50, 0)));
        graphic.Color = new(1, 1, 1, 0.5f);
        Host.Frame();

        var triangle = mesh.Corners.Take(3).Select(static v => (MathF.Round(v.Position.X), MathF.Round(v.Position.Y)));
        Assert.Equal([(95, 55), (105, 55), (95, 45)], triangle);
        // Colours are stored as bytes: 0.5 * 255 = 127.5 becomes 128, so the alpha is not exactly
        // a half.
        Assert.Equal(128 / 255f, mesh.Corners[0].Color.A);
    }

    [Fact]
    public void There_is_an_invisible_slot_for_each_particle_that_could_be_added()
    {
        system.Emit(3);
        Host.Frame();
        Assert.Equal(50 * CornersPerParticle, mesh.Corners.Count);
        // The first 18 corners belong to the three particles. The other 282 lie together at the
        // origin, where their triangles have no area.
        var unused = mesh.Corners.Skip(3 * CornersPerParticle);
        Assert.All(unused, static corner => Assert.Equal(default, corner.Position));

        system.MaxParticles = 60;
        Host.Frame();
        Assert.Equal(60 * CornersPerParticle, mesh.Corners.Count);
    }

    [Fact]
    public void Particles_disappear_after_a_second()
    {
        system.Emit(3);
        Host.Run(0.5);
        system.Emit(1);

        // By now the first three are 1.1 seconds old and the last one 0.6. Unused slots are at the
        // origin, so counting the other corners counts the particles.
        Host.Run(0.6);   // only the last particle is left
        Assert.Equal(CornersPerParticle, mesh.Corners.Count(static corner => corner.Position != default));

        Host.Run(1);
        // Without any living particle there are no corners at all, not even those of unused slots.
        Assert.Empty(mesh.Corners);
    }

    [Fact]
    public void A_sprite_sheet_shows_the_frame_for_the_age_of_the_particle()
    {
        system.Sheet = new() { IsAnimated = true, TilesX = 2, TilesY = 2 };
        system.Emit(1);
        Host.Run(0.3);

        // After 0.3 seconds of one, the second of the four frames is shown. It is at the top right.
        var corners = mesh.Corners.Take(CornersPerParticle);
        var texture = corners.Select(static corner => (corner.Uv.X, corner.Uv.Y)).ToArray();
        // Tuples are compared by U first and then by V, so the minimum and maximum are the lower
        // left and upper right corners of the tile.
        Assert.Equal((0.5f, 0.5f), texture.Min());
        Assert.Equal((1, 1), texture.Max());
    }

    [Fact]
    public void Without_a_texture_the_sprite_of_the_sheet_is_used()
    {
        Assert.Same(Texture.White, graphic.MainTexture);

        var sprite = Sprite.Draw(10, 10, static _ => { });
        system.Sheet.Sprite = sprite;
        Assert.Same(sprite.Texture, graphic.MainTexture);

        // A texture set on the graphic takes precedence over the sprite, even if it is the white
        // one used when there is neither.
        graphic.texture = Texture.White;
        Assert.Same(Texture.White, graphic.MainTexture);
    }
}
