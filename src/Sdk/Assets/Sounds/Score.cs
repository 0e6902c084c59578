namespace Zorvane.Scripts.Assets;

/// <summary>A sequence of notes on a pentatonic scale, which can be rendered into a sound clip.</summary>
sealed class Score(int rate = 24000)
{
    const float BaseFrequency = 523.25f;
    /// <summary>Lowers all notes, because a single move can play a dozen sounds at once, which must not clip.</summary>
    const float Headroom = 0.8f;
    const float Silence = 0.005f;
    const float FadeOutSeconds = 0.05f;
    const float ReverbSeconds = 0.2f;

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
        var frames = (int)((end + ReverbSeconds) * rate);
        return SoundClip.CreateLazy(name, frames, rate, samples =>
        {
            Render(samples, volume);
            new Reverb(rate).AddTo(samples);
            FadeOut(samples);
        });
    }

    static float Length(float fadeSeconds) => fadeSeconds * -MathF.Log(Silence);

    void Render(Span<float> samples, float volume)
    {
        foreach (var (instrument, at, step, level) in notes)
        {
            var pitch = PitchOf(step);
            // High notes are perceived as louder, so play them more quietly.
            var loudness = Headroom * volume * level * MathF.Pow(BaseFrequency / pitch, 0.25f);
            foreach (var (ratio, share, seconds) in instrument.Overtones)
            {
                var overtone = pitch * ratio;
                if (overtone >= rate / 2f) continue;   // too high for the sample rate

                Ring(samples, at, overtone, loudness * share, seconds, instrument.Attack);
            }
        }
    }

    /// <summary>Returns the frequency of a step on the scale.</summary>
    static float PitchOf(int step)
    {
        var octave = (int)MathF.Floor((float)step / semitones.Length);
        var semitone = semitones[step - octave * semitones.Length];
        return BaseFrequency * MathF.Pow(2, octave + semitone / 12f);
    }

    /// <summary>
    /// Adds a fading sine wave. Each sample is computed from the previous two, which is much faster than a sine
    /// function.
    /// </summary>
    void Ring(Span<float> samples, float from, float pitch, float level, float seconds, float attackSeconds)
    {
        var turn = 2 * Math.PI * pitch / rate;
        var fade = Math.Exp(-1 / (seconds * rate));
        var currentWeight = 2 * fade * Math.Cos(turn);
        var previousWeight = fade * fade;
        var previous = -level * Math.Sin(turn) / fade;
        var current = 0.0;

        var start = (int)(from * rate);
        var count = (int)(Length(seconds) * rate);
        var attack = (int)(attackSeconds * rate);
        for (var i = 0; i < count; i++)
        {
            var volume = i < attack ? (float)i / attack : 1 - (float)i / count;
            samples[start + i] += (float)current * volume;

            var next = currentWeight * current - previousWeight * previous;
            previous = current;
            current = next;
        }
    }

    void FadeOut(Span<float> samples)
    {
        var length = (int)(FadeOutSeconds * rate);
        for (var i = 1; i <= length && i <= samples.Length; i++) samples[^i] *= (i - 1f) / length;
    }
}
