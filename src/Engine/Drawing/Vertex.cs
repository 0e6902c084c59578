using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>A vertex of a mesh. Its colour is stored in four bytes; texture coordinates start at the lower left corner.</summary>
public record struct Vertex
{
    internal SKColor Bytes;

    public Vertex(Vector3 position, Color color, Vector4 uv, Vector4 uv2 = default) =>
        (Position, Bytes, Uv, Uv2) = (position, color.ToBytes(), uv, uv2);

    public Vector3 Position { readonly get; set; }
    public Vector4 Uv { readonly get; set; }
    public Vector4 Uv2 { readonly get; set; }

    public Color Color
    {
        readonly get => new(Bytes.Red / 255f, Bytes.Green / 255f, Bytes.Blue / 255f, Bytes.Alpha / 255f);
        set => Bytes = value.ToBytes();
    }
}
