namespace Zorvane.Scripts.Assets;

/// <summary>How a struck thing rings: its overtones, each with a pitch and a loudness relative to the note and the seconds it takes to fade.</summary>
readonly record struct Instrument(params (float Ratio, float Level, float Seconds)[] Overtones)
{
    public static readonly Instrument Wood = new((1, 1, 0.07f), (3.93f, 0.3f, 0.025f), (9.2f, 0.1f, 0.008f));
    public static readonly Instrument Glass = new((1, 1, 0.28f), (1.004f, 0.4f, 0.3f), (2.76f, 0.22f, 0.12f), (5.4f, 0.07f, 0.05f));
    public static readonly Instrument Chime = new((1, 1, 0.4f), (1.003f, 0.6f, 0.42f), (2.76f, 0.12f, 0.15f));
    /// <summary>Touched softly and left to ring.</summary>
    public static readonly Instrument Bowl = new((1, 1, 1), (1.003f, 0.6f, 1.1f), (2, 0.12f, 0.5f), (2.76f, 0.05f, 0.2f));
}
