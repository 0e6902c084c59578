/*
 * Lays a bass line and a sparse melody over the same 32 beats and has Score mix both into a loop
 * of 32 × 1.1 = 35.2 seconds.
 */
using Zorvane.Engine;

namespace Zorvane.Scripts.Assets;

/// <summary>The music: bowls that ring into each other, quiet enough to think.</summary>
static class Tune
{
    const int Rate = 16000, BeatsInBar = 4, Rest = 99;
    const float Beat = 1.1f;

    /// <summary>
    /// Scale steps, one per bar. Its length times BeatsInBar must match the melody's length (8 × 4
    /// = 32): the loop is as long as the melody, and bass notes beyond that would wrap onto its
    /// start.
    /// </summary>
    static readonly int[] bass = [-10, -11, -7, -8, -10, -11, -9, -7];
    static readonly int[] melody =
    [
        0, Rest, 2, 3, Rest, 4, 2, Rest, 3, Rest, 2, 0, Rest, 1, Rest, Rest,
        0, Rest, 3, 5, Rest, 4, Rest, 2, 1, Rest, 2, Rest, 0, Rest, -2, Rest,
    ];

    public static SoundClip Render(string name, float peak)
    {
        var score = new Score(Rate);
        for (var bar = 0; bar < bass.Length; bar++)
        {
            var at = bar * BeatsInBar * Beat;
            score.Play(Instrument.Bowl, at, bass[bar], 0.9f, attack: 0.05f).Play(Instrument.Bowl, at + 2 * Beat, bass[bar] + 3, 0.45f, attack: 0.05f);
        }
        for (var beat = 0; beat < melody.Length; beat++)
            if (melody[beat] != Rest) score.Play(Instrument.Bowl, beat * Beat, melody[beat], 0.4f, attack: 0.03f);
        return score.RenderLoop(name, melody.Length * Beat, peak);
    }
}
