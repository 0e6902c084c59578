namespace Zorvane.Scripts.Assets;

/// <summary>The background music: singing bowls, slow enough not to distract from thinking.</summary>
sealed class Tune
{
    const int Rate = 8000;
    const int BeatsInBar = 4;
    const int Octave = 5;
    const int Seed = 9;
    const float Beat = 1.1f;
    const float TimingVariation = 0.05f;

    /// <summary>The letters for the notes, from low to high. A dot is a rest.</summary>
    const string Letters = "CDEGAcdega";

    const string Bass = "CADG CAEG  ACDE ADGG  CADG EADG  DEAC DAGC";
    const string Melody =
        """
        c.de .gd. e.dc .A..  c.eg .e.d A.d. c...
        a.g. e... g.ed .c..  e.ga ..e. d.g. d...
        c.de .gea g.e. ..d.  .e.g a..e .d.c .A..
        ..d. A... .c.e d...  A..c .... G.A. ....
        """;

    readonly Score score = new(Rate);
    readonly Random hand = new(Seed);

    public static SoundClip ToClip(string name, float volume)
    {
        var tune = new Tune();
        tune.Play(Bass, at: 0, beats: BeatsInBar, steps: -Octave, level: 0.5f);
        tune.Play(Bass, at: BeatsInBar / 2, beats: BeatsInBar, steps: 3 - Octave, level: 0.35f);
        tune.Play(Melody, at: 0, beats: 1, steps: 0, level: 0.6f);
        return tune.score.ToClip(name, volume);
    }

    /// <summary>Plays a line with slightly random timing and volume, as if played by hand.</summary>
    /// <param name="at">The beat on which the line starts.</param>
    /// <param name="beats">The number of beats from one note to the next.</param>
    /// <param name="steps">The number of steps on the scale by which to raise the notes.</param>
    void Play(string line, int at, int beats, int steps, float level)
    {
        foreach (var letter in line)
        {
            if (char.IsWhiteSpace(letter)) continue;
            if (letter != '.')
            {
                var late = hand.NextSingle() * TimingVariation;
                var strength = 0.85f + 0.3f * hand.NextSingle();
                var step = Letters.IndexOf(letter) - Octave + steps;
                score.Play(Instrument.Bowl, at * Beat + late, step, level * strength);
            }
            at += beats;
        }
    }
}
