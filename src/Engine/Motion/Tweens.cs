using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Starts and ends tweens. A new tween does not end others that animate the same value.</summary>
public static class Tweens
{
    static readonly List<Tween> running = [];

    static Tweens() => Statics.OnReset(running.Clear);

    /// <summary>
    /// Animates a number through a getter and a setter. The tween ends if <paramref name="target"/> is destroyed.
    /// </summary>
    public static Tween Value(object target, Func<float> get, Action<float> set, float to, float seconds) =>
        Start(new ValueTween(target, () => new(get(), 0, 0), v => set(v.X), new(to, 0, 0), seconds));

    public static Tween MoveAnchored(Rectangle r, Vector2 to, float seconds) =>
        Start(new ValueTween(
            r,
            () => new(r.AnchoredPosition, 0),
            v => r.AnchoredPosition = new(v.X, v.Y),
            new(to, 0),
            seconds));

    public static Tween MoveAnchoredX(Rectangle r, float to, float seconds) =>
        Value(r, () => r.AnchoredPosition.X, x => r.AnchoredPosition = r.AnchoredPosition with { X = x }, to, seconds);

    public static Tween MoveAnchoredY(Rectangle r, float to, float seconds) =>
        Value(r, () => r.AnchoredPosition.Y, y => r.AnchoredPosition = r.AnchoredPosition with { Y = y }, to, seconds);

    public static Tween MoveLocalX(Rectangle r, float to, float seconds) =>
        Value(r, () => r.LocalPosition.X, x => r.LocalPosition = r.LocalPosition with { X = x }, to, seconds);

    public static Tween MoveLocal(Rectangle r, Vector3 to, float seconds) =>
        Start(new ValueTween(r, () => r.LocalPosition, v => r.LocalPosition = v, to, seconds));

    public static Tween MoveWorld(Rectangle r, Vector3 to, float seconds) =>
        Start(new ValueTween(r, () => r.WorldPosition, v => r.WorldPosition = v, to, seconds));

    public static Tween Scale(Rectangle r, Vector3 to, float seconds) =>
        Start(new ValueTween(r, () => r.LocalScale, v => r.LocalScale = v, to, seconds));

    /// <summary>Scales all axes to the same factor.</summary>
    public static Tween Scale(Rectangle r, float to, float seconds) => Scale(r, new Vector3(to), seconds);

    public static Tween Size(Rectangle r, Vector2 to, float seconds)
    {
        return Start(new ValueTween(r, () => new(r.Size, 0), SetSize, new(to, 0), seconds));

        void SetSize(Vector3 size)
        {
            r.SetSize(Axis.Horizontal, size.X);
            r.SetSize(Axis.Vertical, size.Y);
        }
    }

    /// <summary>Rotates to an angle, in whichever direction is shorter.</summary>
    public static Tween Rotate(Rectangle r, float degrees, float seconds)
    {
        return Value(r, GetNearestStart, z => r.RotationZ = z, degrees, seconds);

        // The current angle, plus or minus full turns, so that it is at most half a turn away from the new one.
        float GetNearestStart() => degrees - MathF.IEEERemainder(degrees - r.RotationZ, 360);
    }

    public static Tween Fade(CanvasGroup group, float to, float seconds) =>
        Value(group, () => group.Alpha, alpha => group.Alpha = alpha, to, seconds);

    public static Tween Fade(Graphic graphic, float to, float seconds) =>
        Value(graphic, () => graphic.Color.A, a => graphic.Color = graphic.Color with { A = a }, to, seconds);

    /// <summary>Moves along a path of world positions. The speed is constant if the ease is linear.</summary>
    public static Tween Path(Rectangle r, PathKind kind, IReadOnlyList<Vector3> points, float seconds) =>
        Start(new PathTween(r, kind, points, seconds));

    /// <summary>
    /// Shakes around the current position and returns to it, with <paramref name="vibrato"/> strokes per second but at
    /// least two in total.
    /// </summary>
    public static Tween ShakeAnchored(
        Rectangle r, float seconds, Vector2 strength, int vibrato = 10, float randomness = 90, bool fade = true) =>
        Start(SwingTween.Shake(
            r,
            () => new(r.AnchoredPosition, 0),
            v => r.AnchoredPosition = new(v.X, v.Y),
            seconds,
            strength,
            vibrato,
            randomness,
            fade));

    /// <summary>
    /// Adds <paramref name="strength"/> to the scale and swings back. Complete any running punch first. Otherwise, the
    /// new punch starts from the distorted scale and returns to it.
    /// </summary>
    public static Tween PunchScale(Rectangle r, Vector3 strength, float seconds, int vibrato, float elasticity) =>
        Start(SwingTween.Punch(r, () => r.LocalScale, v => r.LocalScale = v, seconds, strength, vibrato, elasticity));

    /// <summary>Rotates by the z component of <paramref name="strength"/> and swings back.</summary>
    public static Tween PunchRotation(Rectangle r, Vector3 strength, float seconds, int vibrato, float elasticity) =>
        Start(SwingTween.Punch(
            r,
            () => new(0, 0, r.RotationZ),
            v => r.RotationZ = v.Z,
            seconds,
            strength,
            vibrato,
            elasticity));

    /// <summary>Runs a callback after a number of seconds. The returned tween provides the elapsed fraction.</summary>
    public static Tween After(object owner, float seconds, Action? done = null)
    {
        var wait = Start(new WaitTween(owner, seconds));
        return done is null ? wait : wait.OnComplete(done);
    }

    public static Sequence Sequence(object owner) => Start(new Sequence(owner));

    /// <summary>Ends all tweens whose target is exactly this object, including the steps of sequences.</summary>
    public static void Kill(object target, bool complete = false)
    {
        var count = running.Count;   // not including tweens that are started by callbacks
        for (var i = 0; i < count; i++)
        {
            if (!running[i].IsStep) running[i].KillFor(target, complete);
        }
    }

    public static bool IsTweening(object target)
    {
        foreach (var tween in running)
        {
            if (!tween.IsStep && tween.IsFor(target)) return true;
        }
        return false;
    }

    /// <summary>
    /// The time until a tween next has to run, in seconds. It is 0 or less while any tween is running, and infinite if
    /// there are none.
    /// </summary>
    internal static double SecondsToStep
    {
        get
        {
            var next = double.PositiveInfinity;
            foreach (var tween in running) next = Math.Min(next, tween.RemainingDelay);
            return next;
        }
    }

    /// <summary>Advances all tweens to the current time. Tweens created by callbacks start at the next step.</summary>
    internal static void Step()
    {
        var realNow = Time.RealExact;
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            if (running[i] is { IsStep: false, IsActive: true } tween) tween.Step(realNow);
        }
        running.RemoveAll(static tween => tween.IsStep || !tween.IsActive);
    }

    static T Start<T>(T tween) where T : Tween
    {
        running.Add(tween);
        return tween;
    }
}
