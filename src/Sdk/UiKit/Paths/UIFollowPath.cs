/*
 * Builds a path from the control points' world positions and keeps the target at the fraction of
 * its length given by time. A control point's change event leads to UpdatePath, which bakes the
 * path again and moves the target. OnFrame also moves it, so a new time needs no event.
 */
namespace Corvantis.TechArt;

/// <summary>Moves a target along a curve through control points.</summary>
public sealed class UIFollowPath : Component
{
    /// <summary>How closely the target follows the curve; higher values are finer.</summary>
    public int pixelsPerUnit = 100;
    public Rectangle? target;
    /// <summary>The target's position on the curve, from 0 to 1.</summary>
    public float time;
    public UIFollowPathControlPoint[] controlPoints = [];

    readonly List<BezierPath.ControlPoint> pathPoints = [];

    public BezierPath Path { get; } = new();
    public UIFollowPathControlPoint[] ControlPoints => controlPoints;
    public float TargetTime { get => time; set => time = value; }

    public Rectangle? Target
    {
        get => target;
        set
        {
            if (value is null) return;
            target = value;
            PlaceTarget();
        }
    }

    /// <summary>
    /// Copied once, before the first bake in OnEnabled. With 100 and the path's default interval of
    /// 16, baked points are 0.16 units apart at most.
    /// </summary>
    protected override void OnCreated() => Path.PixelsPerUnit = pixelsPerUnit;

    protected override void OnEnabled()
    {
        foreach (var point in controlPoints) point.OnChanged += UpdatePath;
        // Changes made while disabled were not heard, so rebuild now.
        UpdatePath();
    }

    protected override void OnDisabled()
    {
        foreach (var point in controlPoints) point.OnChanged -= UpdatePath;
    }

    protected override void OnFrame() => PlaceTarget();

    void UpdatePath()
    {
        pathPoints.Clear();
        foreach (var point in controlPoints)
        {
            var position = point.Rectangle.WorldPosition;
            pathPoints.Add(new(position, point.GlobalInHandlePosition, point.GloablOutHandlePosition));
        }

        Path.SetPoints(pathPoints);
        PlaceTarget();
    }

    void PlaceTarget()
    {
        if (target is not null) target.WorldPosition = Path.Interpolate(time);
    }
}
