using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>A mesh as it was last drawn, to tell whether a new one looks different.</summary>
sealed class DrawnMesh : IDisposable
{
    SKPoint[] positions = [], textured = [];
    SKColor[] colors = [];
    ushort[] corners = [];
    SKVertices? vertices;

    public bool IsEmpty => corners.Length == 0;

    /// <summary>Where the second texture coordinates lie, seen from the first: scale and offset.</summary>
    public Vector4 SecondUv { get; private set; } = new(1, 1, 0, 0);

    /// <returns>True when the mesh looks different now.</returns>
    public bool Take(MeshBuilder mesh)
    {
        var from = mesh.Vertices;
        var triangles = mesh.Corners;
        var changed = from.Length != positions.Length || !triangles.SequenceEqual(corners);
        if (from.Length != positions.Length)
            (positions, textured, colors) = (new SKPoint[from.Length], new SKPoint[from.Length], new SKColor[from.Length]);
        if (triangles.Length == corners.Length) triangles.CopyTo(corners);
        else corners = triangles.ToArray();
        for (var i = 0; i < from.Length; i++)
        {
            ref readonly var v = ref from[i];
            SKPoint position = new(v.Position.X, v.Position.Y), uv = new(v.Uv.X, v.Uv.Y);
            if (positions[i] == position && textured[i] == uv && colors[i] == v.Bytes) continue;
            (positions[i], textured[i], colors[i]) = (position, uv, v.Bytes);
            changed = true;
        }
        var second = FindSecondUv(from);
        changed |= second != SecondUv;
        SecondUv = second;
        if (!changed) return false;
        vertices?.Dispose();
        vertices = null;
        return true;
    }

    /// <summary>Draws the mesh with the paint's shader; vertex colours multiply it.</summary>
    public void Draw(SKCanvas canvas, SKPaint paint)
    {
        vertices ??= SKVertices.CreateCopy(SKVertexMode.Triangles, positions, textured, colors, corners);
        canvas.DrawVertices(vertices, SKBlendMode.Modulate, paint);
    }

    public void Dispose() => vertices?.Dispose();

    /// <summary>The second coordinates follow the first in proportion, as modifiers of whole pictures make them.</summary>
    static Vector4 FindSecondUv(ReadOnlySpan<Vertex> vertices)
    {
        if (vertices.Length == 0) return new(1, 1, 0, 0);
        Vertex low = vertices[0], high = vertices[0];
        foreach (ref readonly var v in vertices)
        {
            if (v.Uv.X + v.Uv.Y < low.Uv.X + low.Uv.Y) low = v;
            if (v.Uv.X + v.Uv.Y > high.Uv.X + high.Uv.Y) high = v;
        }
        var scaleX = high.Uv.X == low.Uv.X ? 0 : (high.Uv2.X - low.Uv2.X) / (high.Uv.X - low.Uv.X);
        var scaleY = high.Uv.Y == low.Uv.Y ? 0 : (high.Uv2.Y - low.Uv2.Y) / (high.Uv.Y - low.Uv.Y);
        return new(scaleX, scaleY, low.Uv2.X - scaleX * low.Uv.X, low.Uv2.Y - scaleY * low.Uv.Y);
    }
}
