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
    static readonly List<Vector2> points = [];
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
        CreatePathSegmentPoints();
        CreatePolygons();

        var segments = CollectionsMarshal.AsSpan(polygons);
        for (var i = 1; i < segments.Length; i++) Join(ref segments[i - 1], ref segments[i]);

        mesh.ReserveQuads(segments.Length);
        foreach (ref readonly var segment in segments) AddQuad(mesh, segment);

        if (optimised && headCap == 0 && tailCap == 0) mesh.FollowLine(points, thickness);
    }

    /// <summary>
    /// Collects the points of the line. Unless it is optimised, they include those where the caps meet the middle part.
    /// </summary>
    void CreatePathSegmentPoints()
    {
        points.Clear();
        if (Path.Length <= 0) return;

        if (optimised)
        {
            points.AddRange(Path.GetPoints(0, 1));
            return;
        }

        var middlePart = GetMiddlePart();
        // Without a cap, the middle part starts or ends where the line does.
        var first = tailCap > 0 ? 0 : 1;
        var end = headCap > 0 ? middlePart.Count : middlePart.Count - 1;

        AddPoint(Interpolate(tailOffset));
        for (var i = first; i < end; i++) AddPoint(middlePart[i]);
        AddPoint(Interpolate(headOffset));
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
    /// Adds a point unless it coincides with the previous one, since the segment between them would have no direction.
    /// </summary>
    void AddPoint(Vector2 point)
    {
        if (points.Count == 0 || Vector2.Distance(points[^1], point) > BezierPath.MinVisibleDistance) points.Add(point);
    }

    void CreatePolygons()
    {
        polygons.Clear();

        // The parts of the texture that show the caps, and the segments between the caps.
        var tail = CapPart(tailCap);
        var head = CapPart(headCap);
        var first = tailCap > 0 ? 1 : 0;
        var end = headCap > 0 ? points.Count - 2 : points.Count - 1;

        var u = tail;
        for (var i = 0; i < points.Count - 1; i++)
        {
            var a = points[i];
            var b = points[i + 1];
            if (i < first) AddPolygon(a, b, 0, tail);
            else if (i >= end) AddPolygon(a, b, 1 - head, 1);
            else
            {
                var share = optimised ? Vector2.Distance(a, b) / Path.Length : 1f / (end - first);
                var nextU = u + (1 - tail - head) * share;
                AddPolygon(a, b, u, nextU);
                u = nextU;
            }
        }
    }

    void AddPolygon(Vector2 a, Vector2 b, float fromU, float toU)
    {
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
