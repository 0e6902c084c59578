using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Builds a mesh from vertices and triangles. Positions are in the rectangle's own units, with the pivot at the origin.
/// </summary>
public sealed class MeshBuilder
{
    readonly List<Vertex> vertices = [];
    readonly List<ushort> indices = [];
    readonly List<SKPoint> line = [];

    public int VertexCount => vertices.Count;
    internal ReadOnlySpan<Vertex> Vertices => CollectionsMarshal.AsSpan(vertices);
    internal ReadOnlySpan<ushort> Indices => CollectionsMarshal.AsSpan(indices);
    internal ReadOnlySpan<SKPoint> Line => CollectionsMarshal.AsSpan(line);
    internal float Thickness { get; private set; }

    public Vertex this[int i] { get => vertices[i]; set => vertices[i] = value; }

    public void Clear()
    {
        vertices.Clear();
        indices.Clear();
        line.Clear();
    }

    /// <summary>
    /// Reserves capacity for a mesh that is known to become large. Otherwise, its lists would be reallocated several
    /// times as they grow, which produces garbage.
    /// </summary>
    public void ReserveQuads(int quads)
    {
        vertices.EnsureCapacity(vertices.Count + 4 * quads);
        indices.EnsureCapacity(indices.Count + 6 * quads);
    }

    public void Add(in Vertex v)
    {
        if (vertices.Count > ushort.MaxValue)
        {
            throw new InvalidOperationException($"A mesh is limited to {ushort.MaxValue + 1} vertices");
        }
        vertices.Add(v);
    }

    public void AddTriangle(int a, int b, int c)
    {
        indices.Add((ushort)a);
        indices.Add((ushort)b);
        indices.Add((ushort)c);
    }

    /// <summary>
    /// Declares that the triangles stretch the whole texture along a line of the given thickness. The mesh can then be
    /// drawn as a line instead of triangles where that is faster.
    /// </summary>
    public void FollowLine(IReadOnlyList<Vector2> points, float thickness)
    {
        line.Clear();
        for (var i = 0; i < points.Count; i++) line.Add(new(points[i].X, points[i].Y));
        Thickness = thickness;
    }

    /// <summary>Replaces the list's content with the corners of all triangles, three vertices per triangle.</summary>
    public void CopyTrianglesTo(List<Vertex> into)
    {
        into.Clear();
        foreach (var corner in indices) into.Add(vertices[corner]);
    }

    /// <summary>
    /// Returns whether the triangles of both meshes are equal, apart from their second texture coordinates.
    /// </summary>
    internal bool LooksLike(MeshBuilder other)
    {
        if (vertices.Count != other.vertices.Count || !Indices.SequenceEqual(other.Indices)) return false;

        for (var i = 0; i < vertices.Count; i++)
        {
            var own = vertices[i] with { Uv2 = default };
            var others = other.vertices[i] with { Uv2 = default };
            if (own != others) return false;
        }
        return true;
    }

    internal void CopyFrom(MeshBuilder other)
    {
        Clear();
        vertices.AddRange(other.Vertices);
        indices.AddRange(other.Indices);
    }

    /// <summary>Adds a quad as two triangles. The corners must be given in order around the quad.</summary>
    public void AddQuad(in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        var first = vertices.Count;
        Add(a);
        Add(b);
        Add(c);
        Add(d);

        AddTriangle(first, first + 1, first + 3);
        AddTriangle(first + 1, first + 2, first + 3);
    }
}
