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
    public void Each_particle_is_a_quad_and_unused_ones_are_invisible()
    {
        system.Emit(3, system.Rectangle.ToWorld(new(100, 50, 0)));
        graphic.Color = new(1, 1, 1, 0.5f);
        Host.Frame();
        Assert.Equal(50 * CornersPerParticle, mesh.Corners.Count);

        var triangle = mesh.Corners.Take(3).Select(static v => (MathF.Round(v.Position.X), MathF.Round(v.Position.Y)));
        Assert.Equal([(95, 55), (105, 55), (95, 45)], triangle);
        Assert.Equal(128 / 255f, mesh.Corners[0].Color.A);

        var unused = mesh.Corners.Skip(3 * CornersPerParticle);
        Assert.All(unused, static v => Assert.Equal(default, v.Position));

        system.MaxParticles = 60;
        Host.Frame();
        Assert.Equal(60 * CornersPerParticle, mesh.Corners.Count);

        Host.Run(0.5);
        system.Emit(1);
        Host.Run(0.6);   // only the last particle is left
        Assert.Equal(CornersPerParticle, mesh.Corners.Count(static v => v.Position != default));

        Host.Run(1);
        Assert.Empty(mesh.Corners);
    }

    [Fact]
    public void A_sprite_sheet_shows_the_frame_for_the_age_of_the_particle()
    {
        system.Sheet = new() { IsAnimated = true, TilesX = 2, TilesY = 2 };
        system.Emit(1);
        Host.Run(0.3);

        var uv = mesh.Corners.Take(CornersPerParticle).Select(static v => (v.Uv.X, v.Uv.Y)).ToArray();
        Assert.Equal(((0.5f, 0.5f), (1, 1)), (uv.Min(), uv.Max()));   // the second of the four frames
    }

    [Fact]
    public void Without_a_texture_the_sprite_of_the_sheet_is_used()
    {
        Assert.Same(Texture.White, graphic.MainTexture);

        var sprite = Sprite.Draw(10, 10, static _ => { });
        system.Sheet.Sprite = sprite;
        Assert.Same(sprite.Texture, graphic.MainTexture);

        graphic.texture = Texture.White;
        Assert.Same(Texture.White, graphic.MainTexture);
    }
}
