using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// A vertex of a mesh. Texture coordinates start at the lower left corner, and the colour is stored with 8 bits per
/// channel.
/// </summary>
public record struct Vertex
{
    internal SKColor PackedColor;

    public Vertex(Vector3 position, Color color, Vector4 uv)
    {
        Position = position;
        PackedColor = color.ToSkia();
        Uv = uv;
    }

    public Vector3 Position { readonly get; set; }
    public Vector4 Uv { readonly get; set; }
    public Vector4 Uv2 { readonly get; set; }

    public Color Color
    {
        readonly get => new(
            PackedColor.Red / 255f,
            PackedColor.Green / 255f,
            PackedColor.Blue / 255f,
            PackedColor.Alpha / 255f);
        set => PackedColor = value.ToSkia();
    }
}
