using System.Numerics;
using System.Runtime.InteropServices;

namespace Corvantis.UI;

/// <summary>
/// Draws a thick, textured line along a path. The height of the texture covers the thickness of the line. An optimised
/// line always covers the whole path, but its material can limit how much of it is filled.
/// </summary>
public class UILineRenderer : Graphic
{
    /// <summary>
    /// The maximum distance between the inner and outer corners of a bend in an optimised line, in line thicknesses.
    /// Sharper bends have no pointed corner.
    /// </summary>
    const float MiterLimit = 4;

    public float thickness = 20;
    public int bakeInterval = 26;
    public int precision = 4;
    /// <summary>The end of the line, as a fraction of the path's length.</summary>
    public float headOffset = 1;
    /// <summary>The start of the line, as a fraction of the path's length.</summary>
    public float tailOffset;
    /// <summary>
    /// The width of the cap at the right end of the texture, in pixels. It is not stretched, unless the line is
    /// optimised.
    /// </summary>
    public int headCap;
    /// <summary>
    /// The width of the cap at the left end of the texture, in pixels. It is not stretched, unless the line is
    /// optimised.
    /// </summary>
    public int tailCap;
    public Color mainColor = Color.White;
    public Texture? texture;
    public bool optimised = true;

    /// <summary>A straight segment of the line and the part of the texture that it shows.</summary>
    record struct Polygon(Vector2 A, Vector2 B, Vector2 Normal, float FromU, float ToU)
    {
        public Vector2 LeftA;
        public Vector2 LeftB;
        public Vector2 RightB;
        public Vector2 RightA;
        public readonly float Length => Vector2.Distance(A, B);
    }

    // Buffers for building a mesh. They are large for long lines but only needed briefly, so all lines share them.
    static readonly List<Vector2> pointsWithCaps = [];
    static readonly List<Polygon> polygons = [];

    public BezierPath Path { get; } = new(26, 4, true);
    public float Thickness { get => thickness; set => Set(ref thickness, value); }
    public virtual float HeadOffset { get => headOffset; set => Set(ref headOffset, value); }
    public float TailOffset { get => tailOffset; set => Set(ref tailOffset, value); }
    public Texture? Texture => texture;
    public override Texture MainTexture => texture.Alive() ? texture : base.MainTexture;

    public void SetTexture(Texture? texture)
    {
        this.texture = texture;
        SetAllDirty();
    }

    /// <summary>Applies the line's settings to the path.</summary>
    public void ValidatePath()
    {
        Path.BakeInterval = bakeInterval;
        Path.Precision = precision;
        Path.Optimised = optimised;
        SetAllDirty();
    }

    /// <summary>Returns the position at a fraction of the path, in the line's local coordinates.</summary>
    public Vector2 Interpolate(float t) => Path.Interpolate(t);
    /// <summary>Returns approximately where the path is closest to a point, as a fraction of the length.</summary>
    public float GetClosestOffset(Vector2 point) => Path.GetClosestOffset(point);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ValidatePath();
    }

    protected override void OnPopulateMesh(MeshBuilder mesh)
    {
        mesh.Clear();
        if (Path.Length <= 0) return;

        var points = optimised ? Path.GetPoints(0, 1) : GetPointsWithCaps();
        CreatePolygons(points);

        var segments = CollectionsMarshal.AsSpan(polygons);
        for (var i = 1; i < segments.Length; i++) Join(ref segments[i - 1], ref segments[i]);

        mesh.ReserveQuads(segments.Length);
        foreach (ref readonly var segment in segments) AddQuad(mesh, segment);

        if (optimised && headCap == 0 && tailCap == 0) mesh.FollowLine(points, thickness);
    }

    /// <summary>Returns the points between the two offsets, with a segment of its own for each cap.</summary>
    IReadOnlyList<Vector2> GetPointsWithCaps()
    {
        pointsWithCaps.Clear();
        if (tailCap > 0) pointsWithCaps.Add(Interpolate(tailOffset));
        pointsWithCaps.AddRange(GetMiddlePart());
        if (headCap > 0) pointsWithCaps.Add(Interpolate(headOffset));
        return pointsWithCaps;
    }

    /// <summary>Returns the points of the line between its caps. Each cap covers at most half of it.</summary>
    IReadOnlyList<Vector2> GetMiddlePart()
    {
        var tail = CapWidth(tailCap) / Path.Length;
        var head = CapWidth(headCap) / Path.Length;
        var middle = (tailOffset + headOffset) / 2;
        return headOffset >= tailOffset
            ? Path.GetPoints(Math.Min(tailOffset + tail, middle), Math.Max(headOffset - head, middle))
            : Path.GetPoints(Math.Max(tailOffset - tail, middle), Math.Min(headOffset + head, middle));
    }

    /// <summary>
    /// Creates the segments between the points. The first one shows the tail cap and the last one the head cap, if the
    /// line has them. The others share the rest of the texture.
    /// </summary>
    void CreatePolygons(IReadOnlyList<Vector2> points)
    {
        polygons.Clear();
        var tail = CapPart(tailCap);
        var head = CapPart(headCap);
        var first = tailCap > 0 ? 1 : 0;
        var last = headCap > 0 ? points.Count - 3 : points.Count - 2;

        if (tailCap > 0) AddPolygon(points[0], points[1], 0, tail);

        var u = tail;
        for (var i = first; i <= last; i++)
        {
            var length = Vector2.Distance(points[i], points[i + 1]);
            var share = optimised ? length / Path.Length : 1f / (last - first + 1);
            var nextU = u + (1 - tail - head) * share;
            AddPolygon(points[i], points[i + 1], u, nextU);
            u = nextU;
        }

        if (headCap > 0) AddPolygon(points[^2], points[^1], 1 - head, 1);
    }

    /// <summary>Adds a segment, unless its ends coincide: it would have no direction.</summary>
    void AddPolygon(Vector2 a, Vector2 b, float fromU, float toU)
    {
        if (Vector2.Distance(a, b) <= BezierPath.MinVisibleDistance) return;

        var normal = Normal(a, b);
        var offset = normal * thickness / 2;
        polygons.Add(new(a, b, normal, fromU, toU)
        {
            LeftA = a + offset,
            LeftB = b + offset,
            RightB = b - offset,
            RightA = a - offset,
        });
    }

    /// <summary>Moves the corners shared by two segments to the bisector of the angle between them.</summary>
    void Join(ref Polygon before, ref Polygon after)
    {
        var offset = (before.Normal + after.Normal) / 2;
        var cosine = offset.Length();
        if (optimised && cosine * MiterLimit < 1) return;

        if (optimised || InnerEdgesIntersect(before, after, cosine)) offset /= cosine * cosine;
        offset *= thickness / 2;

        var left = before.B + offset;
        before.LeftB = left;
        after.LeftA = left;

        var right = before.B - offset;
        before.RightB = right;
        after.RightA = right;
    }

    /// <summary>
    /// Returns whether the inner edges of the two segments intersect. Always false if the line bends to the right.
    /// </summary>
    bool InnerEdgesIntersect(in Polygon before, in Polygon after, float cosine)
    {
        var bendsLeft = Vector2.Dot(before.Normal, after.B - after.A) >= 0;
        if (!bendsLeft) return false;

        var sine = Vector2.Distance(before.Normal, after.Normal) / 2;
        return sine * thickness / 2 <= cosine * Math.Min(before.Length, after.Length);
    }

    void AddQuad(MeshBuilder mesh, in Polygon segment)
    {
        mesh.AddQuad(
            Corner(segment.LeftA, segment.FromU, 1),
            Corner(segment.LeftB, segment.ToU, 1),
            Corner(segment.RightB, segment.ToU, 0),
            Corner(segment.RightA, segment.FromU, 0));
    }

    Vertex Corner(Vector2 position, float u, float v) => new(position.AsVector3(), mainColor, new(u, v, 0, 0));

    float CapWidth(int pixels) => texture.Alive() ? pixels * thickness / texture.Height : 0;
    float CapPart(int pixels) => texture.Alive() ? (float)pixels / texture.Width : 0;

    static Vector2 Normal(Vector2 a, Vector2 b) => Maths.Normalize(new(a.Y - b.Y, b.X - a.X, 0)).AsVector2();

    void Set(ref float field, float value)
    {
        if (field == value) return;
        field = value;
        SetVerticesDirty();
    }
}
