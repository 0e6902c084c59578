using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>A drawable copy of a graphic's mesh. Detects whether a rebuilt mesh looks different.</summary>
sealed class DrawnMesh : IDisposable
{
    /// <summary>
    /// These buffers are reused and may be larger than needed, so that a mesh that keeps changing size rarely
    /// reallocates them.
    /// </summary>
    SKPoint[] positions = [], textureCoordinates = [];
    SKColor[] colors = [];
    ushort[] indices = [];
    int vertexCount;
    int indexCount;
    bool isPlain;
    SKVertices? vertices;
    (float From, float To) drawnPart;
    /// <summary>
    /// The matrix that converts texture coordinates to positions. Null unless the mesh is a single axis-aligned
    /// rectangle of one colour.
    /// </summary>
    SKMatrix? toRectangle;
    SKShader? rectangleShader;
    SKShader? rectangleShaderSource;

    public bool IsEmpty => indexCount == 0;

    /// <summary>The bounding box of all vertices, in the same units as their positions.</summary>
    public SKRect Bounds { get; private set; }

    /// <summary>
    /// The colour shared by all vertices, or white if they differ. A shared colour is applied through the paint,
    /// because vertex colours are slower to draw.
    /// </summary>
    public SKColor Color { get; private set; }

    /// <summary>Draws the mesh as a line where that is faster. Null if the mesh does not follow a line.</summary>
    public Ribbon? Ribbon { get; private set; }

    /// <summary>The scale (x, y) and offset (z, w) that convert the first texture coordinates to the second.</summary>
    public Vector4 SecondUv { get; private set; } = new(1, 1, 0, 0);

    /// <summary>Copies a rebuilt mesh. Returns whether it looks different from the previous one.</summary>
    public bool Take(MeshBuilder mesh)
    {
        var from = mesh.Vertices;
        var triangles = mesh.Indices;
        var changed = from.Length != vertexCount || !triangles.SequenceEqual(indices.AsSpan(0, indexCount));
        vertexCount = from.Length;
        indexCount = triangles.Length;
        EnsureCapacity(ref positions, vertexCount);
        EnsureCapacity(ref textureCoordinates, vertexCount);
        EnsureCapacity(ref colors, vertexCount);
        EnsureCapacity(ref indices, indexCount);
        triangles.CopyTo(indices);
        for (var i = 0; i < from.Length; i++)
        {
            ref readonly var v = ref from[i];
            SKPoint position = new(v.Position.X, v.Position.Y);
            SKPoint uv = new(v.Uv.X, v.Uv.Y);
            if (positions[i] == position && textureCoordinates[i] == uv && colors[i] == v.PackedColor) continue;
            positions[i] = position;
            textureCoordinates[i] = uv;
            colors[i] = v.PackedColor;
            changed = true;
        }
        var second = FindSecondUv(from);
        changed |= second != SecondUv;
        SecondUv = second;
        if (!changed) return false;
        // Fill the unused ends of the buffers with degenerate triangles, which draw nothing.
        if (vertexCount > 0) positions.AsSpan(vertexCount).Fill(positions[0]);
        indices.AsSpan(indexCount).Clear();
        Bounds = FindBounds(positions.AsSpan(0, vertexCount));
        var tints = colors.AsSpan(0, vertexCount);
        isPlain = vertexCount > 0 && !tints.ContainsAnyExcept(tints[0]);
        Color = isPlain ? tints[0] : SKColors.White;
        toRectangle = isPlain ? FindRectangle() : null;
        Dispose();
        vertices = null;
        rectangleShader = null;
        rectangleShaderSource = null;
        Ribbon = mesh.Line.Length > 1 ? new(mesh.Line, mesh.Thickness) : null;
        return true;
    }

    /// <summary>
    /// Draws the mesh with the paint's shader. If the vertices differ in colour, the shader is multiplied by their
    /// colours.
    /// </summary>
    /// <param name="from">
    /// The start of the texture's horizontal range to draw. Triangles that lie entirely outside the range are skipped.
    /// </param>
    /// <param name="to">The end of the range.</param>
    public void Draw(SKCanvas canvas, SKPaint paint, float from = 0, float to = 1)
    {
        if (toRectangle is { } place && paint.Shader is { } shader && (from, to) == (0, 1))
        {
            DrawRectangle(canvas, paint, shader, place);
            return;
        }
        if (vertices is null || drawnPart != (from, to))
        {
            vertices?.Dispose();
            drawnPart = (from, to);
            var drawn = drawnPart == (0, 1) ? indices : IndicesBetween(from, to);
            vertices = SKVertices.CreateCopy(SKVertexMode.Triangles, positions, textureCoordinates, isPlain ? null : colors, drawn);
        }
        canvas.DrawVertices(vertices, SKBlendMode.Modulate, paint);
    }

    public void Dispose()
    {
        vertices?.Dispose();
        rectangleShader?.Dispose();
        Ribbon?.Dispose();
    }

    /// <summary>
    /// Draws the mesh as a rectangle, which is several times faster on bitmaps than drawing two triangles.
    /// </summary>
    void DrawRectangle(SKCanvas canvas, SKPaint paint, SKShader shader, SKMatrix place)
    {
        if (rectangleShader is null || rectangleShaderSource != shader)
        {
            rectangleShader?.Dispose();
            rectangleShader = shader.WithLocalMatrix(place);
            rectangleShaderSource = shader;
        }
        paint.Shader = rectangleShader;
        paint.IsAntialias = false;
        canvas.DrawRect(Bounds, paint);
        paint.Shader = shader;
        paint.IsAntialias = true;
    }

    /// <summary>
    /// Returns the matrix for <see cref="toRectangle"/>. This is null if the mesh is anything but a single quad that is
    /// axis-aligned both in the graphic's own units and in the texture.
    /// </summary>
    SKMatrix? FindRectangle()
    {
        ReadOnlySpan<ushort> quad = [0, 1, 3, 1, 2, 3];
        if (vertexCount != 4 || !indices.AsSpan(0, indexCount).SequenceEqual(quad)) return null;
        SKPoint a = positions[0];
        SKPoint b = positions[1];
        SKPoint c = positions[2];
        SKPoint d = positions[3];
        SKPoint p = textureCoordinates[0];
        SKPoint q = textureCoordinates[1];
        SKPoint r = textureCoordinates[2];
        SKPoint s = textureCoordinates[3];
        var isUpright = a.Y == b.Y && b.X == c.X && c.Y == d.Y && d.X == a.X && p.Y == q.Y && q.X == r.X && r.Y == s.Y && s.X == p.X;
        if (!isUpright || p.X == q.X || p.Y == s.Y) return null;
        var scaleX = (b.X - a.X) / (q.X - p.X);
        var scaleY = (d.Y - a.Y) / (s.Y - p.Y);
        return new(scaleX, 0, a.X - scaleX * p.X, 0, scaleY, a.Y - scaleY * p.Y, 0, 0, 1);
    }

    ushort[] IndicesBetween(float from, float to)
    {
        List<ushort> found = [];
        for (var i = 0; i < indexCount; i += 3)
        {
            var a = textureCoordinates[indices[i]].X;
            var b = textureCoordinates[indices[i + 1]].X;
            var c = textureCoordinates[indices[i + 2]].X;
            if (Math.Max(a, Math.Max(b, c)) > from && Math.Min(a, Math.Min(b, c)) < to) found.AddRange(indices.AsSpan(i, 3));
        }
        return [.. found];
    }

    static void EnsureCapacity<T>(ref T[] items, int count)
    {
        if (count > items.Length) Array.Resize(ref items, items.Length == 0 ? count : count * 3 / 2);
    }

    static SKRect FindBounds(ReadOnlySpan<SKPoint> points)
    {
        if (points.IsEmpty) return SKRect.Empty;
        var bounds = new SKRect(points[0].X, points[0].Y, points[0].X, points[0].Y);
        foreach (var p in points)
            bounds = new(Math.Min(bounds.Left, p.X), Math.Min(bounds.Top, p.Y), Math.Max(bounds.Right, p.X), Math.Max(bounds.Bottom, p.Y));
        return bounds;
    }

    /// <summary>
    /// Returns the value of <see cref="SecondUv"/>. Assumes that the second coordinates are a linear function of the
    /// first.
    /// </summary>
    static Vector4 FindSecondUv(ReadOnlySpan<Vertex> vertices)
    {
        if (vertices.Length == 0) return new(1, 1, 0, 0);
        Vertex low = vertices[0];
        Vertex high = vertices[0];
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
