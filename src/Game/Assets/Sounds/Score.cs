using Zorvane.Engine;

namespace Zorvane.Scripts.Assets;

/// <summary>A few notes on one pentatonic scale, to be rendered into a clip.</summary>
sealed class Score(int rate = 44100)
{
    const float LowestNote = 523.25f, Silence = 0.003f, FadeOut = 0.01f;
    static readonly int[] semitones = [0, 2, 4, 7, 9];

    readonly List<(Instrument Instrument, float At, int Step, float Level, float Attack)> notes = [];

    /// <summary>Adds a note. Five steps of the scale are an octave; step 0 is the C above the middle one.</summary>
    public Score Play(Instrument instrument, float at, int step, float level = 1, float attack = 0.002f)
    {
        notes.Add((instrument, at, step, level, attack));
        return this;
    }

    /// <summary>The notes as a clip whose loudest sample is <paramref name="peak"/>.</summary>
    public SoundClip Render(string name, float peak)
    {
        var frames = (int)(notes.Max(n => n.At + n.Instrument.Overtones.Max(o => Length(o.Seconds))) * rate);
        return SoundClip.Later(name, frames, rate, () =>
        {
            var samples = new float[frames];
            foreach (var note in notes) Add(note, samples);
            for (int i = 1, fade = (int)(FadeOut * rate); i <= fade && i <= frames; i++) samples[^i] *= (i - 1f) / fade;
            return Level(samples, peak);
        });
    }

    /// <summary>The notes as a clip that can be looped: what still rings at the end goes on at the beginning.</summary>
    public SoundClip RenderLoop(string name, float seconds, float peak)
    {
        var samples = new float[(int)(seconds * rate)];
        foreach (var note in notes) Add(note, samples);
        return SoundClip.FromSamples(name, Level(samples, peak), rate);
    }

    static float Length(float fadeSeconds) => fadeSeconds * -MathF.Log(Silence);

    static float[] Level(float[] samples, float peak)
    {
        var loudest = samples.Max(MathF.Abs);
        for (var i = 0; i < samples.Length; i++) samples[i] *= peak / loudest;
        return samples;
    }

    void Add((Instrument Instrument, float At, int Step, float Level, float Attack) note, float[] samples)
    {
        var octave = Math.DivRem(note.Step + 500, semitones.Length, out var place) - 100;
        var pitch = LowestNote * MathF.Pow(2, octave + semitones[place] / 12f);
        foreach (var (ratio, level, seconds) in note.Instrument.Overtones)
            if (pitch * ratio < rate / 2f) Ring(samples, (int)(note.At * rate), pitch * ratio, note.Level * level, seconds, (int)(note.Attack * rate));
    }

    /// <summary>Adds one fading sine. Each sample follows from the two before, which is far cheaper than a sine for each.</summary>
    void Ring(float[] samples, int start, float pitch, float level, float seconds, int attack)
    {
        double turn = 2 * Math.PI * pitch / rate, fade = Math.Exp(-1 / (seconds * rate));
        double next = 2 * fade * Math.Cos(turn), last = fade * fade;
        double before = -level * Math.Sin(turn) / fade, now = 0;
        var count = (int)(Length(seconds) * rate);
        for (int i = 0, at = start % samples.Length; i < count; i++)
        {
            samples[at] += (float)now * (i < attack ? (float)i / attack : 1);
            (before, now) = (now, next * now - last * before);
            if (++at == samples.Length) at = 0;
        }
    }
}
