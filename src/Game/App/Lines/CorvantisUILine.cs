using System.Numerics;

namespace Zorvane.Scripts.UI.BundleObject;

/// <summary>A line with rounded corners that connects fixed points or moving objects.</summary>
public partial class CorvantisUILine : UILineRenderer
{
    /// <summary>How far a control point must move before the line is updated.</summary>
    const float MinPointMovement = 1;

    public List<Rectangle> controlPoints = [];
    /// <summary>
    /// The maximum distance between a control point and the start of its rounded corner. A corner also takes up no more
    /// than half of each adjacent segment.
    /// </summary>
    public float bevelSize = 512;
    /// <summary>Whether corners start and end at the same distance from their control point.</summary>
    public bool symmetrical = true;

    readonly List<Vector2> controlPointPositions = [];
    readonly List<BezierPath.ControlPoint> pathPoints = [];
    CorvantisUILineMaterialController? materialController;
    bool hasFixedPositions;
    int lastChangedFrame = -1;

    /// <summary>
    /// The material controller on the same object, or null. If there is one, <see cref="HeadOffset"/> sets how much of
    /// the line is filled instead of where it ends.
    /// </summary>
    public CorvantisUILineMaterialController? MaterialController =>
        materialController ??= Get<CorvantisUILineMaterialController>();

    public bool ControlPointsChangedThisFrame => lastChangedFrame == Time.Frame;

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
        hasFixedPositions = false;
    }

    public void RemovePoint(Rectangle point)
    {
        controlPoints.Remove(point);
        hasFixedPositions = false;
    }

    /// <summary>Draws the line through fixed points in local space instead of the control points.</summary>
    public void SetControlPoints(IReadOnlyList<Vector2> points)
    {
        hasFixedPositions = true;
        controlPointPositions.Clear();
        controlPointPositions.AddRange(points);
        UpdatePathFromPoints(controlPointPositions);
    }

    /// <summary>Draws the line through its control points.</summary>
    public void CreateUILine()
    {
        controlPointPositions.Clear();
        foreach (var point in controlPoints) controlPointPositions.Add(GetPosition(point));
        UpdatePathFromPoints(controlPointPositions);
    }

    public bool HasControlPointsChanged()
    {
        if (hasFixedPositions) return false;
        if (controlPoints.Count != controlPointPositions.Count) return true;

        for (var i = 0; i < controlPoints.Count; i++)
        {
            var movement = Vector2.Distance(GetPosition(controlPoints[i]), controlPointPositions[i]);
            if (movement > MinPointMovement) return true;
        }
        return false;
    }

    /// <summary>
    /// Returns a control point's position in the line's local space, or zero if the point was destroyed.
    /// </summary>
    public Vector2 GetPosition(Rectangle point) =>
        point.Object.Alive() ? Rectangle.ToLocal(point.WorldPosition).AsVector2() : default;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!hasFixedPositions) CreateUILine();
    }

    protected override void OnFrame()
    {
        if (HasControlPointsChanged()) CreateUILine();
    }

    /// <summary>Builds a path with a rounded corner at each inner point.</summary>
    void UpdatePathFromPoints(List<Vector2> points)
    {
        lastChangedFrame = Time.Frame;
        ValidatePath();

        pathPoints.Clear();
        for (var i = 0; i < points.Count; i++)
        {
            var point = points[i];
            var isEnd = i == 0 || i == points.Count - 1;
            if (isEnd) pathPoints.Add(new(point, point, point));
            else AddCorner(point, back: points[i - 1] - point, ahead: points[i + 1] - point);
        }
        Path.SetPoints(pathPoints);
    }

    void AddCorner(Vector2 corner, Vector2 back, Vector2 ahead)
    {
        var before = Math.Min(bevelSize, back.Length() / 2);
        var after = Math.Min(bevelSize, ahead.Length() / 2);
        if (symmetrical)
        {
            before = Math.Min(before, after);
            after = before;
        }

        var start = Towards(back, before);
        var end = Towards(ahead, after);
        pathPoints.Add(new(corner + start, corner + start, corner + start / 2));
        pathPoints.Add(new(corner + end, corner + end / 2, corner + end));
    }

    static Vector2 Towards(Vector2 direction, float length) =>
        Maths.Normalize(direction.AsVector3()).AsVector2() * length;
}
