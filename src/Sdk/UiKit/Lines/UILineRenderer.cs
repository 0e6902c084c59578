using System.Numerics;
using System.Runtime.InteropServices;

namespace Corvantis.UI;

/// <summary>
/// Draws a thick line along a path, with a texture whose height covers the thickness of the line. An optimised line has
/// fewer points and always covers the whole path, regardless of its offsets.
/// </summary>
public class UILineRenderer : Graphic
{
    /// <summary>
    /// The maximum distance between the inner and outer corners of a bend in an optimised line, in line thicknesses.
    /// Sharper bends have no pointed corner.
    /// </summary>
    const float MiterLimit = 4;

    public float thickness = 20;
    /// <summary>See <see cref="BezierPath.BakeInterval"/>.</summary>
    public int bakeInterval = 26;
    /// <summary>See <see cref="BezierPath.Precision"/>.</summary>
    public int precision = 4;
    /// <summary>The end of the line, as a fraction of the path's length.</summary>
    public float headOffset = 1;
    /// <summary>The start of the line, as a fraction of the path's length.</summary>
    public float tailOffset;
    /// <summary>
    /// The width of the right end of the texture, in pixels, which is only drawn at the end of the line. It is not
    /// stretched, unless the line is optimised.
    /// </summary>
    public int headCap;
    /// <summary>Like <see cref="headCap"/>, but for the left end of the texture and the start of the line.</summary>
    public int tailCap;
    public Color mainColor = Color.White;
    public Texture? texture;
    public bool optimised = true;

    /// <summary>A straight segment from A to B, with its corners and the part of the texture that it shows.</summary>
    record struct Segment(Vector2 A, Vector2 B, Vector2 Normal, float FromU, float ToU)
    {
        public Vector2 LeftA;
        public Vector2 LeftB;
        public Vector2 RightB;
        public Vector2 RightA;
        public readonly float Length => Vector2.Distance(A, B);
    }

    // Buffers for building a mesh. They are large for long lines but only needed briefly, so all lines share them.
    static readonly List<Vector2> pointsWithCaps = [];
    static readonly List<Segment> segments = [];

    public BezierPath Path { get; } = new(bakeInterval: 26, precision: 4, optimised: true);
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
        CreateSegments(points);

        var line = CollectionsMarshal.AsSpan(segments);
        for (var i = 1; i < line.Length; i++) Join(ref line[i - 1], ref line[i]);

        mesh.ReserveQuads(line.Length);
        foreach (ref readonly var segment in line) AddQuad(mesh, segment);

        // Lets the engine draw a line instead of triangles, which is only possible if the texture is stretched evenly.
        if (optimised && headCap == 0 && tailCap == 0) mesh.FollowLine(points, thickness);
    }

    /// <summary>
    /// Returns the points from the tail offset to the head offset. The first and last segments are the caps, if any.
    /// </summary>
    IReadOnlyList<Vector2> GetPointsWithCaps()
    {
        pointsWithCaps.Clear();
        if (tailCap > 0) pointsWithCaps.Add(Interpolate(tailOffset));
        pointsWithCaps.AddRange(GetMiddlePart());
        if (headCap > 0) pointsWithCaps.Add(Interpolate(headOffset));
        return pointsWithCaps;
    }

    /// <summary>Returns the points between the caps, each of which covers at most half of the line.</summary>
    IReadOnlyList<Vector2> GetMiddlePart()
    {
        var tail = CapLength(tailCap) / Path.Length;
        var head = CapLength(headCap) / Path.Length;
        var middle = (tailOffset + headOffset) / 2;

        // If the tail is ahead of the head, the line runs backwards.
        return headOffset >= tailOffset
            ? Path.GetPoints(Math.Min(tailOffset + tail, middle), Math.Max(headOffset - head, middle))
            : Path.GetPoints(Math.Max(tailOffset - tail, middle), Math.Min(headOffset + head, middle));
    }

    /// <summary>
    /// Creates the segments between the points. The first one shows the tail cap and the last one the head cap, if the
    /// line has them. The others share the rest of the texture.
    /// </summary>
    void CreateSegments(IReadOnlyList<Vector2> points)
    {
        segments.Clear();
        var tail = CapPartOfTexture(tailCap);
        var head = CapPartOfTexture(headCap);
        var first = tailCap > 0 ? 1 : 0;
        var last = headCap > 0 ? points.Count - 3 : points.Count - 2;

        if (tailCap > 0) AddSegment(points[0], points[1], 0, tail);

        var u = tail;
        for (var i = first; i <= last; i++)
        {
            var length = Vector2.Distance(points[i], points[i + 1]);
            var share = optimised ? length / Path.Length : 1f / (last - first + 1);
            var nextU = u + (1 - tail - head) * share;
            AddSegment(points[i], points[i + 1], u, nextU);
            u = nextU;
        }

        if (headCap > 0) AddSegment(points[^2], points[^1], 1 - head, 1);
    }

    /// <summary>Adds a segment, unless its ends coincide: it would have no direction.</summary>
    void AddSegment(Vector2 a, Vector2 b, float fromU, float toU)
    {
        if (Vector2.Distance(a, b) <= BezierPath.MinVisibleDistance) return;

        var normal = Normal(a, b);
        var offset = normal * thickness / 2;
        segments.Add(new(a, b, normal, fromU, toU)
        {
            LeftA = a + offset,
            LeftB = b + offset,
            RightB = b - offset,
            RightA = a - offset,
        });
    }

    /// <summary>Moves the corners shared by two segments to the bisector of the angle between them.</summary>
    void Join(ref Segment before, ref Segment after)
    {
        // The length of this vector is the cosine of half the angle by which the line bends.
        var bisector = (before.Normal + after.Normal) / 2;
        var cosine = bisector.Length();
        if (optimised && cosine * MiterLimit < 1) return;

        // Extend a pointed corner to where the edges of the segments intersect.
        var isPointed = optimised || IsPointed(before, after, cosine);
        if (isPointed) bisector /= cosine * cosine;
        var offset = bisector * (thickness / 2);

        var left = before.B + offset;
        before.LeftB = left;
        after.LeftA = left;

        var right = before.B - offset;
        before.RightB = right;
        after.RightA = right;
    }

    /// <summary>
    /// Returns whether a bend of a line that is not optimised has a pointed corner. Only bends to the left have one,
    /// and only if both segments are long enough for their inner edges to intersect.
    /// </summary>
    bool IsPointed(in Segment before, in Segment after, float cosine)
    {
        var bendsLeft = Vector2.Dot(before.Normal, after.B - after.A) >= 0;
        if (!bendsLeft) return false;

        var sine = Vector2.Distance(before.Normal, after.Normal) / 2;
        var overlap = thickness / 2 * sine / cosine;
        return overlap <= Math.Min(before.Length, after.Length);
    }

    void AddQuad(MeshBuilder mesh, in Segment segment)
    {
        mesh.AddQuad(
            Corner(segment.LeftA, segment.FromU, 1),
            Corner(segment.LeftB, segment.ToU, 1),
            Corner(segment.RightB, segment.ToU, 0),
            Corner(segment.RightA, segment.FromU, 0));
    }

    Vertex Corner(Vector2 position, float u, float v) => new(position.AsVector3(), mainColor, new(u, v, 0, 0));

    /// <summary>Returns how much of the line a cap covers. Its proportions are those in the texture.</summary>
    float CapLength(int pixels) => texture.Alive() ? pixels * thickness / texture.Height : 0;
    float CapPartOfTexture(int pixels) => texture.Alive() ? (float)pixels / texture.Width : 0;

    /// <summary>Returns the unit vector that points to the left of a segment.</summary>
    static Vector2 Normal(Vector2 a, Vector2 b) => Maths.Normalize(new(a.Y - b.Y, b.X - a.X, 0)).AsVector2();

    void Set(ref float field, float value)
    {
        if (field == value) return;
        field = value;
        SetVerticesDirty();
    }
}
