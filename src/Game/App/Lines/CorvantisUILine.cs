using System.Numerics;

namespace Zorvane.Scripts.UI.BundleObject;

/// <summary>A line through things, round at its corners, that follows them when they move.</summary>
public partial class CorvantisUILine : UILineRenderer
{
    /// <summary>Shorter moves of a control point are not followed.</summary>
    const float SmallestMove = 1;

    public List<Rectangle> controlPoints = [];
    /// <summary>How far from a control point its corner may begin: never beyond half of the way to the next one.</summary>
    public float bevelSize = 512;
    /// <summary>Corners take as much of the way before as of the way behind.</summary>
    public bool symmetrical = true;

    readonly List<Vector2> controlPointPositions = [];
    readonly List<BezierPath.ControlPoint> pathPoints = [];
    CorvantisUILineMaterialController? materialController;
    bool hasGivenPositions;
    int changedIn = -1;

    /// <summary>Fills the line instead of shortening it, when there is one on the same object.</summary>
    public CorvantisUILineMaterialController? MaterialController => materialController ??= Get<CorvantisUILineMaterialController>();
    public bool ControlPointsChangedThisFrame => changedIn == Time.Frame;

    public override float HeadOffset
    {
        get => MaterialController?.FillAmount ?? base.HeadOffset;
        set
        {
            base.HeadOffset = MaterialController is null ? value : 1;
            MaterialController?.FillAmount = value;
        }
    }

    public void AddControlPoint(Rectangle point)
    {
        controlPoints.Add(point);
        hasGivenPositions = false;
    }

    public void RemovePoint(Rectangle point)
    {
        controlPoints.Remove(point);
        hasGivenPositions = false;
    }

    /// <summary>Leads the line through places of its own space, whatever its control points do.</summary>
    public void SetControlPoints(IReadOnlyList<Vector2> points)
    {
        hasGivenPositions = true;
        controlPointPositions.Clear();
        controlPointPositions.AddRange(points);
        UpdatePathFromPoints(controlPointPositions);
    }

    /// <summary>Leads the line through its control points.</summary>
    public void CreateUILine()
    {
        controlPointPositions.Clear();
        foreach (var point in controlPoints) controlPointPositions.Add(GetPosition(point));
        UpdatePathFromPoints(controlPointPositions);
    }

    public bool HasControlPointsChanged()
    {
        if (hasGivenPositions) return false;
        if (controlPoints.Count != controlPointPositions.Count) return true;
        for (var i = 0; i < controlPoints.Count; i++)
            if (Vector2.Distance(GetPosition(controlPoints[i]), controlPointPositions[i]) > SmallestMove) return true;
        return false;
    }

    /// <summary>Where a control point is, seen from the line; one that is gone counts as zero.</summary>
    public Vector2 GetPosition(Rectangle point) => point.Object.Alive() ? Rectangle.ToLocal(point.WorldPosition).AsVector2() : default;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!hasGivenPositions) CreateUILine();
    }

    protected override void OnFrame()
    {
        if (HasControlPointsChanged()) CreateUILine();
    }

    /// <summary>Straight ways between the points, with a bend around each that begins and ends beside it.</summary>
    void UpdatePathFromPoints(List<Vector2> points)
    {
        changedIn = Time.Frame;
        ValidatePath();
        pathPoints.Clear();
        for (var i = 0; i < points.Count; i++)
            if (i == 0 || i == points.Count - 1) pathPoints.Add(new(points[i], points[i], points[i]));
            else AddCorner(points[i], points[i - 1] - points[i], points[i + 1] - points[i]);
        Path.SetPoints(pathPoints);
    }

    void AddCorner(Vector2 corner, Vector2 back, Vector2 ahead)
    {
        var (before, behind) = (Math.Min(bevelSize, back.Length() / 2), Math.Min(bevelSize, ahead.Length() / 2));
        if (symmetrical) before = behind = Math.Min(before, behind);
        var (start, end) = (Towards(back, before), Towards(ahead, behind));
        pathPoints.Add(new(corner + start, corner + start, corner + start / 2));
        pathPoints.Add(new(corner + end, corner + end / 2, corner + end));
    }

    static Vector2 Towards(Vector2 way, float length) => Maths.Unit(way.AsVector3()).AsVector2() * length;
}
