using System.Numerics;

namespace Zorvane.Engine;

/// <summary>Swings a value back and forth around its start value, and returns to it at the end. Used for shakes and punches.</summary>
sealed class SwingTween : Tween
{
    readonly Func<Vector3> get;
    readonly Action<Vector3> set;
    readonly Vector3[] turns;
    Vector3 start;

    SwingTween(object target, Func<Vector3> get, Action<Vector3> set, float seconds, Vector3[] turns) : base(target, seconds)
    {
        this.get = get;
        this.set = set;
        this.turns = turns;
    }

    /// <summary>
    /// Creates a shake. Each stroke swings to the opposite side of the start value. Its direction deviates from a straight line by up to
    /// <paramref name="randomness"/> degrees.
    /// </summary>
    public static SwingTween Shake(object target, Func<Vector3> get, Action<Vector3> set, float seconds,
        Vector2 strength, int vibrato, float randomness, bool fade)
    {
        var turns = Strokes(seconds, vibrato);
        var angle = GlobalRandom.Value * 360;
        for (var i = 0; i < turns.Length - 1; i++)
        {
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            turns[i] = new Vector3(strength * new Vector2(cos, sin), 0) * (fade ? Fading(i, turns.Length) : 1);
            angle += 180 + (GlobalRandom.Value * 2 - 1) * randomness;
        }
        return new(target, get, set, seconds, turns);
    }

    /// <summary>
    /// Creates a punch, which swings along a line. Strokes against its direction are <paramref name="elasticity"/> times as long.
    /// </summary>
    public static SwingTween Punch(object target, Func<Vector3> get, Action<Vector3> set, float seconds,
        Vector3 strength, int vibrato, float elasticity)
    {
        var turns = Strokes(seconds, vibrato);
        for (var i = 0; i < turns.Length - 1; i++) turns[i] = strength * Fading(i, turns.Length) * (i % 2 == 0 ? 1 : -elasticity);
        return new(target, get, set, seconds, turns);
    }

    static Vector3[] Strokes(float seconds, int vibrato) => new Vector3[Math.Max(2, (int)(vibrato * seconds))];

    static float Fading(int stroke, int strokes) => 1 - (float)stroke / strokes;

    private protected override void Begin() => start = get();

    private protected override void Write(float fraction)
    {
        var place = fraction * turns.Length;
        var stroke = Math.Min((int)place, turns.Length - 1);
        var before = stroke == 0 ? default : turns[stroke - 1];
        set(start + Vector3.Lerp(before, turns[stroke], Eased(place - stroke)));
    }
}
