namespace Zorvane.Scripts.Assets;

/// <summary>The sound of an object that is struck.</summary>
/// <param name="Attack">The time until the sound reaches its full volume, in seconds.</param>
/// <param name="Overtones">
/// The fundamental and its overtones: the pitch and volume of each, relative to the note, and its decay time constant
/// in seconds.
/// </param>
readonly record struct Instrument(float Attack, params (float Ratio, float Level, float Seconds)[] Overtones)
{
    /// <summary>A wooden bar struck with a hard mallet. The highest overtones are the impact itself.</summary>
    public static readonly Instrument Wood = new(
        Attack: 0.0007f,
        (1, 1, 0.06f),
        (3.93f, 0.34f, 0.024f),
        (5.37f, 0.26f, 0.009f),
        (7.1f, 0.22f, 0.007f),
        (9.2f, 0.2f, 0.006f),
        (12.3f, 0.12f, 0.004f));

    public static readonly Instrument Glass = new(
        Attack: 0.001f,
        (1, 0.75f, 0.22f),
        (1.004f, 0.25f, 0.22f),
        (2.76f, 0.2f, 0.08f),
        (5.4f, 0.1f, 0.03f),
        (8.9f, 0.07f, 0.008f));

    public static readonly Instrument Chime = new(
        Attack: 0.002f,
        (1, 0.75f, 0.38f),
        (1.003f, 0.25f, 0.38f),
        (2, 0.08f, 0.2f),
        (2.76f, 0.1f, 0.12f),
        (5.4f, 0.04f, 0.04f));

    /// <summary>A singing bowl, struck softly.</summary>
    public static readonly Instrument Bowl = new(
        Attack: 0.05f,
        (1, 0.8f, 1.3f),
        (1.003f, 0.2f, 1.3f),
        (2, 0.16f, 0.7f),
        (2.76f, 0.05f, 0.25f),
        (4, 0.04f, 0.2f));

    /// <summary>The longest decay time constant of all overtones.</summary>
    public float LongestDecay
    {
        get
        {
            var longest = 0f;
            foreach (var (_, _, seconds) in Overtones) longest = MathF.Max(longest, seconds);
            return longest;
        }
    }
}
