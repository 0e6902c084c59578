using System.Numerics;

/// <summary>Moves objects to a target along a curved path.</summary>
public static class FlyerToTheTarget
{
    /// <summary>How far left of the centre the ends of a path can be, added up, and still count as near it.</summary>
    const float CentreTolerance = 0.1f;

    /// <summary>
    /// Starts the flight to the target's current position. <paramref name="onComplete"/> is called on arrival.
    /// </summary>
    public static void Fly(
        Rectangle transform, IFlyTarget target, float tweenDuration, Action? onComplete, float delayBeforeStart)
    {
        var ease = target.AnimationEase();
        var path = CreatePath(transform, target);
        var flight = Tweens.Path(transform, PathKind.Bezier, path, tweenDuration).Delay(delayBeforeStart).Ease(ease);
        if (onComplete is not null) flight.OnComplete(onComplete);

        if (target.TargetSize() is { } size)
        {
            Tweens.Size(transform, size, tweenDuration).Delay(delayBeforeStart).Ease(ease);
        }
    }

    /// <summary>
    /// Returns a path of two Bezier curves that meet beside the midpoint. All points between the start and the end are
    /// moved inwards if necessary, so that the item does not leave the screen at the sides.
    /// </summary>
    static Vector3[] CreatePath(Rectangle transform, IFlyTarget target)
    {
        var from = transform.WorldPosition;
        var to = target.Position();
        var side = GetSidewaysBend(from.X + to.X, target.AnimationRandomPart());
        var middle = (from + to) / 2 + new Vector3(side, 0, 0);

        // The handles: sideways at both ends, and upwards or downwards in the middle.
        var bend = MathF.Abs(side);
        var across = new Vector3(from.X >= middle.X ? -bend : bend, 0, 0);
        var along = new Vector3(0, from.Y >= middle.Y ? -bend : bend, 0);
        Vector3[] path = [from, from + across, middle - along, middle, middle + along, to + across, to];

        if (Camera.Main is null) return path;
        for (var i = 1; i < path.Length - 1; i++) path[i] = KeepOnScreen(path[i], transform);
        return path;
    }

    /// <summary>
    /// Returns how far the path bends sideways: towards the nearer screen edge, or to the right near the centre.
    /// </summary>
    static float GetSidewaysBend(float sumOfX, float randomPart)
    {
        var direction = sumOfX < -CentreTolerance ? -1 : 1;
        var distance = randomPart > 0 ? 1 - randomPart / 2 + GlobalRandom.Value * randomPart : 1;
        return direction * distance;
    }

    /// <summary>
    /// Moves a point sideways until the item is fully between the screen's edges. A wider item is centred.
    /// </summary>
    static Vector3 KeepOnScreen(Vector3 point, Rectangle transform)
    {
        if (transform.Object.GetInParents<Canvas>() is not { } canvas) return point;

        var width = transform.Size.X / canvas.Root.Size.X * Screen.WorldWidth;
        var maxX = Math.Max(0, (Screen.WorldWidth - width) / 2);
        return point with { X = Math.Clamp(point.X, -maxX, maxX) };
    }
}
