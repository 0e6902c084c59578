namespace Zorvane.Scripts.Assets;

/// <summary>A sequence of notes on a pentatonic scale, which can be rendered into a sound clip.</summary>
sealed class Score(int rate = 24000)
{
    const float BaseFrequency = 523.25f;
    const float Silence = 0.005f;
    const float FadeOut = 0.05f;
    const float Reverberation = 0.2f;
    static readonly int[] semitones = [0, 2, 4, 7, 9];

    readonly record struct Note(Instrument Instrument, float At, int Step, float Level);

    readonly List<Note> notes = [];
    float end;

    /// <summary>Adds a note. Five steps are an octave, and step 0 is the C above middle C.</summary>
    public Score Play(Instrument instrument, float at, int step, float level = 1)
    {
        notes.Add(new(instrument, at, step, level));
        end = MathF.Max(end, at + Length(instrument.LongestDecay));
        return this;
    }

    /// <summary>Adds notes at regular intervals.</summary>
    public Score Run(Instrument instrument, float at, float seconds, params ReadOnlySpan<int> steps)
    {
        for (var i = 0; i < steps.Length; i++) Play(instrument, at + i * seconds, steps[i]);
        return this;
    }

    /// <summary>Returns the notes as a clip that is rendered on first use.</summary>
    public SoundClip ToClip(string name, float volume)
    {
        var frames = (int)((end + Reverberation) * rate);
        return SoundClip.CreateLazy(name, frames, rate, samples =>
        {
            Render(samples, volume);
            new Reverb(rate).AddTo(samples);
            for (int i = 1, fade = (int)(FadeOut * rate); i <= fade && i <= frames; i++) samples[^i] *= (i - 1f) / fade;
        });
    }

    static float Length(float fadeSeconds) => fadeSeconds * -MathF.Log(Silence);

    void Render(Span<float> samples, float volume)
    {
        foreach (var (instrument, at, step, level) in notes)
        {
            var octave = (int)MathF.Floor((float)step / semitones.Length);
            var pitch = BaseFrequency * MathF.Pow(2, octave + semitones[step - octave * semitones.Length] / 12f);
            // High notes are perceived as louder, so play them more quietly.
            var loudness = volume * level * MathF.Pow(BaseFrequency / pitch, 0.25f);
            foreach (var (ratio, share, seconds) in instrument.Overtones)
            {
                if (pitch * ratio < rate / 2f) Ring(samples, at, pitch * ratio, loudness * share, seconds, instrument.Attack);
            }
        }
    }

    /// <summary>
    /// Adds a fading sine wave. Each sample is computed from the previous two, which is much faster than a sine
    /// function.
    /// </summary>
    void Ring(Span<float> samples, float from, float pitch, float level, float seconds, float attackSeconds)
    {
        double turn = 2 * Math.PI * pitch / rate;
        double fade = Math.Exp(-1 / (seconds * rate));
        double next = 2 * fade * Math.Cos(turn);
        double last = fade * fade;
        double before = -level * Math.Sin(turn) / fade;
        double now = 0;
        int count = (int)(Length(seconds) * rate);
        int attack = (int)(attackSeconds * rate);
        for (int i = 0, at = (int)(from * rate); i < count; i++, at++)
        {
            samples[at] += (float)now * (i < attack ? (float)i / attack : 1 - (float)i / count);
            (before, now) = (now, next * now - last * before);
        }
    }
}
