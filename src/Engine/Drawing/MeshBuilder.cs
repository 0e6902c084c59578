using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>Vertices in the rectangle's own units, pivot at zero, and the triangles between them.</summary>
public sealed class MeshBuilder
{
    readonly List<Vertex> vertices = [];
    readonly List<ushort> corners = [];
    readonly List<SKPoint> line = [];

    public int VertexCount => vertices.Count;
    internal ReadOnlySpan<Vertex> Vertices => CollectionsMarshal.AsSpan(vertices);
    internal ReadOnlySpan<ushort> Corners => CollectionsMarshal.AsSpan(corners);
    internal ReadOnlySpan<SKPoint> Line => CollectionsMarshal.AsSpan(line);
    internal float Thickness { get; private set; }

    public Vertex this[int i] { get => vertices[i]; set => vertices[i] = value; }

    public void Clear()
    {
        vertices.Clear();
        corners.Clear();
        line.Clear();
    }

    /// <summary>Spares a mesh that is known to become large to grow, and to leave garbage, in steps.</summary>
    public void MakeRoom(int quads)
    {
        vertices.EnsureCapacity(vertices.Count + 4 * quads);
        corners.EnsureCapacity(corners.Count + 6 * quads);
    }

    public void Add(in Vertex v)
    {
        if (vertices.Count > ushort.MaxValue) throw new InvalidOperationException($"A mesh has room for {ushort.MaxValue + 1} vertices");
        vertices.Add(v);
    }

    public void AddTriangle(int a, int b, int c)
    {
        corners.Add((ushort)a);
        corners.Add((ushort)b);
        corners.Add((ushort)c);
    }

    /// <summary>
    /// Tells that the triangles lead the whole texture along a line, as high as the line is thick. Where it can be drawn faster as a line,
    /// it is.
    /// </summary>
    public void FollowLine(IReadOnlyList<Vector2> places, float thickness)
    {
        line.Clear();
        for (var i = 0; i < places.Count; i++) line.Add(new(places[i].X, places[i].Y));
        Thickness = thickness;
    }

    /// <summary>Replaces the list's content by three vertices for each triangle, in order.</summary>
    public void GetTriangles(List<Vertex> into)
    {
        into.Clear();
        foreach (var corner in corners) into.Add(vertices[corner]);
    }

    /// <summary>True when the two differ in their second texture coordinates at most.</summary>
    internal bool LooksLike(MeshBuilder other)
    {
        if (vertices.Count != other.vertices.Count || !Corners.SequenceEqual(other.Corners)) return false;
        for (var i = 0; i < vertices.Count; i++)
            if (vertices[i] with { Uv2 = default } != other.vertices[i] with { Uv2 = default }) return false;
        return true;
    }

    internal void CopyFrom(MeshBuilder other)
    {
        Clear();
        vertices.AddRange(other.Vertices);
        corners.AddRange(other.Corners);
    }

    /// <summary>Adds four corners that go around, and the two triangles between them.</summary>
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
