namespace Zorvane.Engine;

/// <summary>A sound output that records everything as mono samples.</summary>
public sealed class SoundRecorder(int rate = 44100) : ISoundOutput
{
    const double FadeOut = 0.005;

    readonly double start = Time.RealExact;
    readonly List<float> mix = [];
    readonly List<Voice> voices = [];
    readonly List<(double Seconds, string Clip)> playedClips = [];

    /// <summary>
    /// The clips that were started or resumed, each with the time in seconds since the recorder was created.
    /// </summary>
    public IReadOnlyList<(double Seconds, string Clip)> PlayedClips => playedClips;

    int Rate => rate;
    long Now => (long)Math.Round((Time.RealExact - start) * rate);

    public ISoundVoice Start(SoundClip clip, double from, bool loop, float volume, float pitch)
    {
        var frame = from * clip.Rate;
        // Fade in, because a clip that starts in the middle would click.
        var startVolume = frame < 1 ? volume : 0;
        var voice = new Voice(this, clip, frame, loop, startVolume, pitch);
        voices.Add(voice);
        playedClips.Add((Time.RealExact - start, clip.Name));
        return voice;
    }

    /// <summary>Returns everything recorded so far as a clip.</summary>
    public SoundClip ToClip(string name)
    {
        foreach (var voice in voices) voice.MixUpTo(Now, voice.Volume);

        var samples = new float[Now];
        mix.CopyTo(0, samples, 0, Math.Min(mix.Count, samples.Length));
        return SoundClip.FromSamples(name, samples, rate);
    }

    sealed class Voice(
        SoundRecorder recorder,
        SoundClip clip,
        double startFrame,
        bool loop,
        float startVolume,
        float startPitch) : ISoundVoice
    {
        /// <summary>The position in the clip, in frames.</summary>
        double frame = startFrame;
        float pitch = startPitch;
        /// <summary>The end of the part of the recording that contains this voice, in samples.</summary>
        long mixedUntil = recorder.Now;
        bool isStopped;

        public float Volume { get; private set; } = startVolume;

        public bool Update(float volume, float pitch)
        {
            MixUpTo(recorder.Now, volume);
            this.pitch = pitch;
            return true;
        }

        public void Stop()
        {
            MixUpTo(recorder.Now, Volume);
            var fadeOutSamples = (long)(FadeOut * recorder.Rate);
            MixUpTo(mixedUntil + fadeOutSamples, endVolume: 0);
            isStopped = true;
        }

        /// <summary>
        /// Mixes the clip into the recording up to the sample <paramref name="end"/>, changing the volume linearly.
        /// </summary>
        public void MixUpTo(long end, float endVolume)
        {
            if (isStopped || end <= mixedUntil) return;
            while (recorder.mix.Count < end) recorder.mix.Add(0);

            var framesPerSample = (double)clip.Rate / recorder.Rate * pitch;
            var count = end - mixedUntil;
            for (var i = mixedUntil; i < end; i++)
            {
                if (frame >= clip.Frames)
                {
                    if (!loop) break;
                    frame %= clip.Frames;
                }

                var volume = Volume + (endVolume - Volume) * (i - mixedUntil) / count;
                recorder.mix[(int)i] += GetSample() * volume;
                frame += framesPerSample;
            }
            mixedUntil = end;
            Volume = endVolume;
        }

        /// <summary>Returns the sample at the current position, interpolated between the two nearest frames.</summary>
        float GetSample()
        {
            var first = (int)frame;
            var second = first + 1;
            if (second >= clip.Frames) second = loop ? 0 : first;
            return float.Lerp(GetMonoSample(first), GetMonoSample(second), (float)(frame - first));
        }

        /// <summary>Returns the average of the channels, from -1 to 1.</summary>
        float GetMonoSample(int index)
        {
            var sum = 0f;
            foreach (var sample in clip.Samples.Slice(index * clip.Channels, clip.Channels)) sum += sample;
            return sum / clip.Channels / short.MaxValue;
        }
    }
}
