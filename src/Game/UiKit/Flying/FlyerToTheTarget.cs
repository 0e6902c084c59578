using System.Numerics;
using Zorvane.Engine;

/// <summary>Flies things along a curve that bulges to the side.</summary>
public static class FlyerToTheTarget
{
    const float Middle = 0.1f;

    /// <summary>Reads the target once and starts; the callback comes on arrival.</summary>
    public static void Fly(Rectangle transform, IFlyTarget target, float tweenDuration, Action? onComplete, float delayBeforeStart)
    {
        var (from, to) = (transform.WorldPosition, target.Position());
        var side = GetSide(from, to, target.AnimationRandomPart());
        var middle = Clamp(transform, (from + to) / 2 + new Vector3(side, 0, 0));
        var along = from.Y >= middle.Y ? -Vector3.UnitY : Vector3.UnitY;
        var across = from.X >= middle.X ? -Vector3.UnitX : Vector3.UnitX;
        Vector3[] path =
        [
            Clamp(transform, from), Clamp(transform, from + side * across), Clamp(transform, middle - side * along), middle,
            Clamp(transform, middle + side * along), Clamp(transform, to + side * across), to,
        ];
        var ease = target.AnimationEase();
        var flight = Tweens.Path(transform, PathKind.Bezier, path, tweenDuration).Delay(delayBeforeStart).Ease(ease);
        if (onComplete is not null) flight.OnComplete(onComplete);
        if (target.TargetSize() is { } size) Tweens.Size(transform, size, tweenDuration).Delay(delayBeforeStart).Ease(ease);
    }

    /// <summary>The curve goes around the outside; in the middle it goes to the right.</summary>
    static float GetSide(Vector3 from, Vector3 to, float randomPart)
    {
        var side = MathF.Abs(from.X + to.X) <= Middle ? (GlobalRandom.Value >= 0 ? 1f : -1f) : MathF.Sign(from.X + to.X);
        return randomPart > 0 ? side * (1 - randomPart / 2 + GlobalRandom.Value * randomPart) : side;
    }

    /// <summary>Keeps the item inside the picture; one that is wider than it stays in its middle.</summary>
    static Vector3 Clamp(Rectangle transform, Vector3 point)
    {
        if (Camera.Main is not { } camera || Canvas.Of(transform.Object.Get<Component>()!) is not { } canvas) return point;
        var half = Math.Min(0.5f, transform.Size.X / 2 / canvas.Root.Size.X);
        var place = camera.ToViewport(point);
        place.X = Math.Clamp(place.X, half, 1 - half);
        return camera.FromViewport(place);
    }
}
