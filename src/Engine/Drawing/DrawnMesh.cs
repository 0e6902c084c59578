using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>A drawable copy of a graphic's mesh. Detects whether a rebuilt mesh looks different.</summary>
sealed class DrawnMesh : IDisposable
{
    // These buffers are reused and may be larger than needed, so that a mesh that keeps changing size rarely
    // reallocates them.
    SKPoint[] positions = [];
    SKPoint[] textureCoordinates = [];
    SKColor[] colors = [];
    ushort[] indices = [];
    int vertexCount;
    int indexCount;

    /// <summary>Whether all vertices have the same colour.</summary>
    bool hasOneColor;
    /// <summary>The mesh in the form that a canvas can draw, or null if it has not been drawn yet.</summary>
    SKVertices? vertices;
    /// <summary>The horizontal range of the texture that <see cref="vertices"/> contains.</summary>
    (float From, float To) verticesRange;

    /// <summary>
    /// The matrix that converts texture coordinates to positions. Null unless the mesh is a single axis-aligned
    /// rectangle of one colour, which is drawn without <see cref="vertices"/>.
    /// </summary>
    SKMatrix? textureToMesh;
    /// <summary>The shader of the last drawn rectangle, converted by <see cref="textureToMesh"/>.</summary>
    SKShader? rectangleShader;
    /// <summary>The shader before the conversion.</summary>
    SKShader? rectangleShaderSource;

    public bool IsEmpty => indexCount == 0;

    /// <summary>The bounding box of all vertices, in the same units as their positions.</summary>
    public SKRect Bounds { get; private set; }

    /// <summary>
    /// The colour shared by all vertices, or white if they differ. A shared colour is applied through the paint,
    /// because vertex colours are slower to draw.
    /// </summary>
    public SKColor Color { get; private set; }

    /// <summary>
    /// Draws the mesh as a line where that is faster; <see cref="Draw"/> then draws the rest. Null if the mesh does not
    /// follow a line.
    /// </summary>
    public Ribbon? Ribbon { get; private set; }

    /// <summary>Copies a rebuilt mesh. Returns whether it looks different from the previous one.</summary>
    public bool Update(MeshBuilder mesh)
    {
        var hasChanged = UpdateTriangles(mesh.Indices);
        hasChanged |= UpdateVertices(mesh.Vertices);
        if (!hasChanged) return false;

        // The canvas draws whole buffers. Fill their unused ends with triangles of no size, which are invisible, and
        // with positions that do not enlarge the area it expects to draw on.
        indices.AsSpan(indexCount).Clear();
        if (vertexCount > 0) positions.AsSpan(vertexCount).Fill(positions[0]);

        Bounds = FindBounds(positions.AsSpan(0, vertexCount));
        var usedColors = colors.AsSpan(0, vertexCount);
        hasOneColor = vertexCount > 0 && !usedColors.ContainsAnyExcept(usedColors[0]);
        Color = hasOneColor ? usedColors[0] : SKColors.White;
        textureToMesh = hasOneColor ? FindTextureToMesh() : null;

        Dispose();   // everything created for the previous mesh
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
    public void Draw(SKCanvas canvas, SKPaint paint, float from, float to)
    {
        var isWhole = from == 0 && to == 1;
        if (isWhole && textureToMesh is { } matrix && paint.Shader is { } shader)
        {
            DrawRectangle(canvas, paint, shader, matrix);
            return;
        }

        if (vertices is null || verticesRange != (from, to))
        {
            vertices?.Dispose();
            verticesRange = (from, to);
            vertices = SKVertices.CreateCopy(
                SKVertexMode.Triangles,
                positions,
                textureCoordinates,
                hasOneColor ? null : colors,
                isWhole ? indices : IndicesBetween(from, to));
        }
        canvas.DrawVertices(vertices, SKBlendMode.Modulate, paint);
    }

    public void Dispose()
    {
        vertices?.Dispose();
        rectangleShader?.Dispose();
        Ribbon?.Dispose();
    }

    /// <summary>Copies the triangles. Returns whether they have changed.</summary>
    bool UpdateTriangles(ReadOnlySpan<ushort> newIndices)
    {
        if (newIndices.SequenceEqual(indices.AsSpan(0, indexCount))) return false;

        indexCount = newIndices.Length;
        EnsureCapacity(ref indices, indexCount);
        newIndices.CopyTo(indices);
        return true;
    }

    /// <summary>
    /// Copies the vertices. Returns whether any has changed, apart from its second texture coordinates.
    /// </summary>
    bool UpdateVertices(ReadOnlySpan<Vertex> newVertices)
    {
        var hasChanged = newVertices.Length != vertexCount;
        vertexCount = newVertices.Length;
        EnsureCapacity(ref positions, vertexCount);
        EnsureCapacity(ref textureCoordinates, vertexCount);
        EnsureCapacity(ref colors, vertexCount);

        for (var i = 0; i < newVertices.Length; i++)
        {
            ref readonly var vertex = ref newVertices[i];
            var position = new SKPoint(vertex.Position.X, vertex.Position.Y);
            var uv = new SKPoint(vertex.Uv.X, vertex.Uv.Y);
            if (positions[i] == position && textureCoordinates[i] == uv && colors[i] == vertex.PackedColor) continue;

            positions[i] = position;
            textureCoordinates[i] = uv;
            colors[i] = vertex.PackedColor;
            hasChanged = true;
        }
        return hasChanged;
    }

    /// <summary>
    /// Draws the mesh as a rectangle, which is several times faster on bitmaps than drawing two triangles.
    /// </summary>
    void DrawRectangle(SKCanvas canvas, SKPaint paint, SKShader shader, SKMatrix matrix)
    {
        if (rectangleShader is null || rectangleShaderSource != shader)
        {
            rectangleShader?.Dispose();
            rectangleShader = shader.WithLocalMatrix(matrix);
            rectangleShaderSource = shader;
        }

        paint.Shader = rectangleShader;
        paint.IsAntialias = false;   // triangles are not antialiased either
        canvas.DrawRect(Bounds, paint);
        paint.Shader = shader;
        paint.IsAntialias = true;
    }

    /// <summary>
    /// Returns the matrix for <see cref="textureToMesh"/>. This is null if the mesh is anything but a single quad that
    /// is axis-aligned both in the graphic's own units and in the texture.
    /// </summary>
    SKMatrix? FindTextureToMesh()
    {
        ReadOnlySpan<ushort> quad = [0, 1, 3, 1, 2, 3];   // as added by MeshBuilder.AddQuad
        if (vertexCount != 4 || !indices.AsSpan(0, indexCount).SequenceEqual(quad)) return null;
        if (!IsAxisAligned(positions) || !IsAxisAligned(textureCoordinates)) return null;

        var firstCorner = positions[0];
        var oppositeCorner = positions[2];
        var firstUv = textureCoordinates[0];
        var oppositeUv = textureCoordinates[2];
        if (firstUv.X == oppositeUv.X || firstUv.Y == oppositeUv.Y) return null;

        var scaleX = (oppositeCorner.X - firstCorner.X) / (oppositeUv.X - firstUv.X);
        var scaleY = (oppositeCorner.Y - firstCorner.Y) / (oppositeUv.Y - firstUv.Y);
        return new(
            scaleX, 0, firstCorner.X - scaleX * firstUv.X,
            0, scaleY, firstCorner.Y - scaleY * firstUv.Y,
            0, 0, 1);
    }

    /// <summary>
    /// Returns whether the first four points are the corners of an axis-aligned rectangle, starting along a horizontal
    /// edge.
    /// </summary>
    static bool IsAxisAligned(ReadOnlySpan<SKPoint> quad) =>
        quad[0].Y == quad[1].Y && quad[1].X == quad[2].X && quad[2].Y == quad[3].Y && quad[3].X == quad[0].X;

    /// <summary>Returns the triangles that overlap a horizontal range of the texture.</summary>
    ushort[] IndicesBetween(float from, float to)
    {
        List<ushort> found = [];
        for (var i = 0; i < indexCount; i += 3)
        {
            var a = textureCoordinates[indices[i]].X;
            var b = textureCoordinates[indices[i + 1]].X;
            var c = textureCoordinates[indices[i + 2]].X;

            var left = Math.Min(a, Math.Min(b, c));
            var right = Math.Max(a, Math.Max(b, c));
            if (left < to && right > from) found.AddRange(indices.AsSpan(i, 3));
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
        foreach (var point in points)
        {
            bounds.Left = Math.Min(bounds.Left, point.X);
            bounds.Top = Math.Min(bounds.Top, point.Y);
            bounds.Right = Math.Max(bounds.Right, point.X);
            bounds.Bottom = Math.Max(bounds.Bottom, point.Y);
        }
        return bounds;
    }
}
