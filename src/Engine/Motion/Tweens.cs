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
    public static Tween Value(object target, Func<float> get, Action<float> set, float to, float s) =>
        Start(new ValueTween(target, () => new(get(), 0, 0), v => set(v.X), new(to, 0, 0), s));

    public static Tween MoveAnchored(Rectangle r, Vector2 to, float s) =>
        Start(new ValueTween(r, () => new(r.AnchoredPosition, 0), v => r.AnchoredPosition = new(v.X, v.Y), new(to, 0), s));

    public static Tween MoveAnchoredX(Rectangle r, float to, float s) =>
        Value(r, () => r.AnchoredPosition.X, x => r.AnchoredPosition = r.AnchoredPosition with { X = x }, to, s);

    public static Tween MoveAnchoredY(Rectangle r, float to, float s) =>
        Value(r, () => r.AnchoredPosition.Y, y => r.AnchoredPosition = r.AnchoredPosition with { Y = y }, to, s);

    public static Tween MoveLocalX(Rectangle r, float to, float s) =>
        Value(r, () => r.LocalPosition.X, x => r.LocalPosition = r.LocalPosition with { X = x }, to, s);

    public static Tween MoveLocal(Rectangle r, Vector3 to, float s) =>
        Start(new ValueTween(r, () => r.LocalPosition, v => r.LocalPosition = v, to, s));

    public static Tween MoveWorld(Rectangle r, Vector3 to, float s) =>
        Start(new ValueTween(r, () => r.WorldPosition, v => r.WorldPosition = v, to, s));

    public static Tween Scale(Rectangle r, Vector3 to, float s) =>
        Start(new ValueTween(r, () => r.LocalScale, v => r.LocalScale = v, to, s));

    /// <summary>Scales all axes to the same factor.</summary>
    public static Tween Scale(Rectangle r, float to, float s) => Scale(r, new Vector3(to), s);

    public static Tween Size(Rectangle r, Vector2 to, float s) => Start(new ValueTween(r, () => new(r.Size, 0), v =>
    {
        r.SetSize(Axis.Horizontal, v.X);
        r.SetSize(Axis.Vertical, v.Y);
    }, new(to, 0), s));

    /// <summary>Rotates to an angle, in whichever direction is shorter.</summary>
    public static Tween Rotate(Rectangle r, float degrees, float s) =>
        Value(r, () => degrees - MathF.IEEERemainder(degrees - r.RotationZ, 360), z => r.RotationZ = z, degrees, s);

    public static Tween Fade(CanvasGroup g, float to, float s) => Value(g, () => g.Alpha, a => g.Alpha = a, to, s);

    public static Tween Fade(Graphic g, float to, float s) => Value(g, () => g.Color.A, a => g.Color = g.Color with { A = a }, to, s);

    /// <summary>Moves along a path of world positions. The speed is constant if the ease is linear.</summary>
    public static Tween Path(Rectangle r, PathKind kind, IReadOnlyList<Vector3> points, float s) =>
        Start(new PathTween(r, kind, points, s));

    /// <summary>
    /// Shakes around the current position and returns to it, with <paramref name="vibrato"/> strokes per second but at
    /// least two in total.
    /// </summary>
    public static Tween ShakeAnchored(Rectangle r, float s, Vector2 strength, int vibrato = 10, float randomness = 90, bool fade = true) =>
        Start(SwingTween.Shake(r, () => new(r.AnchoredPosition, 0), v => r.AnchoredPosition = new(v.X, v.Y), s,
            strength, vibrato, randomness, fade));

    /// <summary>
    /// Adds <paramref name="strength"/> to the scale and swings back. Complete any running punch first. Otherwise, the
    /// new punch starts from the distorted scale and returns to it.
    /// </summary>
    public static Tween PunchScale(Rectangle r, Vector3 strength, float s, int vibrato, float elasticity) =>
        Start(SwingTween.Punch(r, () => r.LocalScale, v => r.LocalScale = v, s, strength, vibrato, elasticity));

    /// <summary>Rotates by the z component of <paramref name="strength"/> and swings back.</summary>
    public static Tween PunchRotation(Rectangle r, Vector3 strength, float s, int vibrato, float elasticity) =>
        Start(SwingTween.Punch(r, () => new(0, 0, r.RotationZ), v => r.RotationZ = v.Z, s, strength, vibrato, elasticity));

    /// <summary>Runs a callback after a number of seconds. The returned tween provides the elapsed fraction.</summary>
    public static Tween After(object owner, float s, Action? done = null)
    {
        var wait = Start(new WaitTween(owner, s));
        return done is null ? wait : wait.OnComplete(done);
    }

    public static Sequence Sequence(object owner) => Start(new Sequence(owner));

    /// <summary>Ends all tweens whose target is exactly this object, including the steps of sequences.</summary>
    public static void Kill(object target, bool complete = false)
    {
        for (int i = 0, count = running.Count; i < count; i++)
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
        for (int i = 0, count = running.Count; i < count; i++)
        {
            if (running[i] is { IsStep: false, IsActive: true } tween) tween.Step(realNow);
        }
        running.RemoveAll(static t => t.IsStep || !t.IsActive);
    }

    static T Start<T>(T tween) where T : Tween
    {
        running.Add(tween);
        return tween;
    }
}
