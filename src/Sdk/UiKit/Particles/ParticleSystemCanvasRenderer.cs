using System.Numerics;
using SkiaSharp;

namespace Corvantis.UI;

/// <summary>
/// Renders this object's particle system as part of the canvas, with one quad for each particle that can exist at once.
/// </summary>
[Requires(typeof(ParticleSystem))]
public sealed class ParticleSystemCanvasRenderer : Graphic
{
    static readonly Area wholeTexture = new(0, 0, 1, 1);

    /// <summary>The texture of the particles; defaults to that of the particle system's sheet.</summary>
    public Texture? texture;

    ParticleSystem? emitter;
    Particle[] particles = [];
    int numParticlesAlive;

    public override Texture MainTexture =>
        texture.Alive() ? texture : emitter?.Sheet.Sprite?.Texture ?? base.MainTexture;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        emitter = Get<ParticleSystem>();
    }

    protected override void OnLateFrame()
    {
        if (!emitter.Alive()) return;

        if (particles.Length < emitter.MaxParticles) particles = new Particle[emitter.MaxParticles];
        var before = numParticlesAlive;
        numParticlesAlive = emitter.CopyTo(particles);

        // Skip the update when there are no particles, so that an idle screen costs less.
        if (before > 0 || numParticlesAlive > 0) SetVerticesDirty();
    }

    protected override void OnPopulateMesh(MeshBuilder mesh)
    {
        if (!emitter.Alive() || !emitter.IsPlaying)
        {
            mesh.Clear();
            return;
        }

        if (mesh.VertexCount != emitter.MaxParticles * 4) AddSlots(mesh, emitter.MaxParticles);

        var aliveCount = Math.Min(numParticlesAlive, emitter.MaxParticles);
        for (var i = 0; i < aliveCount; i++)
        {
            ref readonly var particle = ref particles[i];
            var frame = FrameOf(particle, emitter.Sheet);
            SetSlot(mesh, i * 4, particle, Tinted(particle.Color), frame);
        }
        for (var i = aliveCount; i < emitter.MaxParticles; i++) SetSlot(mesh, i * 4, default, Color, wholeTexture);
    }

    static void AddSlots(MeshBuilder mesh, int count)
    {
        mesh.Clear();
        for (var i = 0; i < count; i++) mesh.AddQuad(default, default, default, default);
    }

    /// <summary>Updates the quad of a particle. Unused quads have no size and are therefore invisible.</summary>
    static void SetSlot(MeshBuilder mesh, int first, in Particle particle, Color color, Area uv)
    {
        var position = particle.Position;
        var half = particle.Size / 2;
        var angles = particle.Rotation * (MathF.PI / 180);
        var rotation = Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);

        var left = uv.X;
        var right = uv.X + uv.Width;
        var bottom = uv.Y;
        var top = uv.Y + uv.Height;

        SetCorner(first, new(-half.X, half.Y, half.Z), left, top);
        SetCorner(first + 1, half, right, top);
        SetCorner(first + 2, new(half.X, -half.Y, half.Z), right, bottom);
        SetCorner(first + 3, new(-half.X, -half.Y, half.Z), left, bottom);

        void SetCorner(int index, Vector3 offset, float u, float v) =>
            mesh[index] = new(position + Vector3.Transform(offset, rotation), color, new(u, v, 0, 0));
    }

    Color Tinted(SKColor color) => new(
        color.Red / 255f * Color.R,
        color.Green / 255f * Color.G,
        color.Blue / 255f * Color.B,
        color.Alpha / 255f * Color.A);

    /// <summary>
    /// Returns the frame of the sheet for the particle's age. Frames run row by row, starting at the top.
    /// </summary>
    static Area FrameOf(in Particle particle, in SpriteSheet sheet)
    {
        if (!sheet.IsAnimated) return wholeTexture;

        var age = 1 - particle.Remaining / particle.Lifetime;
        var frameCount = sheet.TilesX * sheet.TilesY;
        var frame = (int)(age * (frameCount * sheet.Cycles)) % frameCount;
        var column = frame % sheet.TilesX;
        var row = sheet.TilesY - 1 - frame / sheet.TilesX;   // from the bottom

        var width = 1f / sheet.TilesX;
        var height = 1f / sheet.TilesY;
        return new(column * width, row * height, width, height);
    }
}
