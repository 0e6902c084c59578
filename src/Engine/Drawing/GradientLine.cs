using System.Numerics;

namespace Zorvane.Engine;

/// <summary>A line through points of its rectangle's space, coloured along its length.</summary>
public sealed class GradientLine : Graphic
{
    /// <summary>The most that a sharp corner reaches out, in half widths.</summary>
    const float LongestMitre = 4;

    /// <summary>A straight part between two corners, and where it starts and ends along the whole line. Sides point to the left.</summary>
    readonly record struct Piece(Vector2 From, Vector2 To, Vector2 FromSide, Vector2 ToSide, float Start, float End)
    {
        /// <summary>A place beside the line. Cuts are straight across, but never pass the slanted joint of a corner.</summary>
        public Vector2 Place(float t, float aside)
        {
            var (first, last) = (From + FromSide * aside, To + ToSide * aside);
            if (t <= Start) return first;
            if (t >= End) return last;
            var way = Vector2.Normalize(To - From);
            var at = Vector2.Lerp(From, To, (t - Start) / (End - Start));
            var length = Vector2.Dot(last - first, way);
            return first + way * Maths.Clamp(Vector2.Dot(at - first, way), 0, length);
        }
    }

    Vector2[] points = [];
    float pixel = 1;

    public float Width { get; set { if (Replace(ref field, value)) SetVerticesDirty(); } } = 10;
    /// <summary>White when there is none.</summary>
    public Gradient? Gradient { get; set { if (Replace(ref field, value)) SetVerticesDirty(); } }

    /// <summary>A line whose last point is its first is closed.</summary>
    public void SetPoints(ReadOnlySpan<Vector3> points)
    {
        if (this.points.Length != points.Length) this.points = new Vector2[points.Length];
        for (var i = 0; i < points.Length; i++) this.points[i] = new(points[i].X, points[i].Y);
        SetVerticesDirty();
    }

    protected internal override void CopyFrom(Component source)
    {
        base.CopyFrom(source);
        var other = (GradientLine)source;
        (points, Width, Gradient) = ([.. other.points], other.Width, other.Gradient);
    }

    protected override void OnPopulateMesh(MeshBuilder mesh)
    {
        mesh.Clear();
        var length = 0f;
        for (var i = 1; i < points.Length; i++) length += Vector2.Distance(points[i - 1], points[i]);
        if (length <= 0 || Width <= 0) return;
        pixel = Maths.Clamp(Screen.WorldHeight / Screen.Height / Rectangle.WorldScale.Y, 0.1f, Width);
        var passed = 0f;
        for (var i = 1; i < points.Length; i++)
        {
            var (from, to) = (points[i - 1], points[i]);
            var part = Vector2.Distance(from, to);
            if (part <= 0) continue;
            AddPiece(mesh, new(from, to, Side(i - 1), Side(i), passed / length, (passed + part) / length));
            passed += part;
        }
    }

    /// <summary>Adds a straight piece, cut at every key of the gradient.</summary>
    void AddPiece(MeshBuilder mesh, in Piece piece)
    {
        for (var t = piece.Start; t < piece.End;)
        {
            var next = Math.Min(NextKey(t), piece.End);
            // A fixed colour holds from one key up to the next: the middle of the piece tells it.
            var middle = (t + next) / 2;
            var isFixed = Gradient?.Mode == GradientMode.Fixed;
            AddSection(mesh, piece, t, ColorAt(isFixed ? middle : t));
            AddSection(mesh, piece, next, ColorAt(isFixed ? middle : next));
            var v = mesh.VertexCount - 8;
            for (var strip = 0; strip < 3; strip++, v++)
            {
                mesh.AddTriangle(v, v + 4, v + 1);
                mesh.AddTriangle(v + 1, v + 4, v + 5);
            }
            t = next;
        }
    }

    /// <summary>
    /// Four vertices across the line: clear, full, full, clear. Meshes are not smoothed, so the edges fade out within a pixel.
    /// </summary>
    void AddSection(MeshBuilder mesh, in Piece piece, float t, Color color)
    {
        var (inner, outer) = (Width / 2 - pixel / 2, Width / 2 + pixel / 2);
        mesh.Add(new(new(piece.Place(t, outer), 0), color with { A = 0 }, new(t, 1, 0, 0)));
        mesh.Add(new(new(piece.Place(t, inner), 0), color, new(t, 1, 0, 0)));
        mesh.Add(new(new(piece.Place(t, -inner), 0), color, new(t, 0, 0, 0)));
        mesh.Add(new(new(piece.Place(t, -outer), 0), color with { A = 0 }, new(t, 0, 0, 0)));
    }

    Color ColorAt(float t) => Color * (Gradient?.At(t) ?? Color.White);

    float NextKey(float t)
    {
        var next = 1f;
        if (Gradient is null) return next;
        foreach (var (at, _) in Gradient.Colors)
            if (at > t && at < next) next = at;
        foreach (var (at, _) in Gradient.Alphas)
            if (at > t && at < next) next = at;
        return next;
    }

    /// <summary>To the left of the line at a point, so long that both its pieces keep their width.</summary>
    Vector2 Side(int i)
    {
        var isClosed = points.Length > 3 && points[0] == points[^1];
        var before = Direction(i, -1, isClosed);
        var after = Direction(i, 1, isClosed);
        if (before == Vector2.Zero) before = after;
        if (after == Vector2.Zero) after = before;
        Vector2 left = new(-after.Y, after.X), middle = new(-before.Y - after.Y, before.X + after.X);
        if (middle.LengthSquared() < 1e-6f) return left;
        middle = Vector2.Normalize(middle);
        return middle * Math.Min(1 / Math.Max(Vector2.Dot(middle, left), 1e-3f), LongestMitre);
    }

    /// <summary>The line's direction just before or after a point, past points that lie in the same place.</summary>
    Vector2 Direction(int i, int step, bool isClosed)
    {
        var n = points.Length;
        for (var (k, left) = (i + step, n); left > 0; k += step, left--)
        {
            if (k < 0 || k >= n)
            {
                if (!isClosed) break;
                k = (k + n) % n;
            }
            var way = (points[k] - points[i]) * step;
            if (way.LengthSquared() > 1e-10f) return Vector2.Normalize(way);
        }
        return Vector2.Zero;
    }
}
