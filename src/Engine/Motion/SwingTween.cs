using System.Numerics;

namespace Zorvane.Engine;

/// <summary>
/// Swings a value back and forth around its start value, and returns to it at the end. Used for shakes and punches.
/// </summary>
sealed class SwingTween : Tween
{
    readonly Func<Vector3> get;
    readonly Action<Vector3> set;
    /// <summary>
    /// The turning points, relative to the start value. The last one is zero, so that the swing ends where it began.
    /// </summary>
    readonly Vector3[] offsets;
    Vector3 start;

    SwingTween(object target, Func<Vector3> get, Action<Vector3> set, float seconds, Vector3[] offsets)
        : base(target, seconds)
    {
        this.get = get;
        this.set = set;
        this.offsets = offsets;
    }

    /// <summary>
    /// Creates a shake. Its turning points lie on alternating sides of the start value, apart from a random deviation
    /// of up to <paramref name="randomness"/> degrees each time.
    /// </summary>
    public static SwingTween Shake(
        object target,
        Func<Vector3> get,
        Action<Vector3> set,
        float seconds,
        Vector2 strength,
        int vibrato,
        float randomness,
        bool fade)
    {
        var offsets = new Vector3[CountStrokes(seconds, vibrato)];
        var angle = GlobalRandom.Value * 360;
        for (var i = 0; i < offsets.Length - 1; i++)
        {
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            var offset = new Vector3(strength * new Vector2(cos, sin), 0);
            offsets[i] = fade ? offset * FadeFactor(i, offsets.Length) : offset;
            angle += 180 + (GlobalRandom.Value * 2 - 1) * randomness;
        }
        return new(target, get, set, seconds, offsets);
    }

    /// <summary>
    /// Creates a punch, which first swings in the direction of <paramref name="strength"/>. Swings in the opposite
    /// direction are multiplied by <paramref name="elasticity"/>.
    /// </summary>
    public static SwingTween Punch(
        object target,
        Func<Vector3> get,
        Action<Vector3> set,
        float seconds,
        Vector3 strength,
        int vibrato,
        float elasticity)
    {
        var offsets = new Vector3[CountStrokes(seconds, vibrato)];
        for (var i = 0; i < offsets.Length - 1; i++)
        {
            var direction = i % 2 == 0 ? 1 : -elasticity;
            offsets[i] = strength * FadeFactor(i, offsets.Length) * direction;
        }
        return new(target, get, set, seconds, offsets);
    }

    static int CountStrokes(float seconds, int vibrato) => Math.Max(2, (int)(vibrato * seconds));

    static float FadeFactor(int stroke, int strokes) => 1 - (float)stroke / strokes;

    private protected override void Begin() => start = get();

    private protected override void Write(float fraction)
    {
        var strokesDone = fraction * offsets.Length;
        var stroke = Math.Min((int)strokesDone, offsets.Length - 1);

        var from = stroke == 0 ? default : offsets[stroke - 1];
        var to = offsets[stroke];
        set(start + Vector3.Lerp(from, to, Eased(strokesDone - stroke)));
    }
}
