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
        var voice = new Voice(this, clip, frame, loop, frame < 1 ? volume : 0, pitch);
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

    sealed class Voice(SoundRecorder recorder, SoundClip clip, double frame, bool loop, float volume, float pitch) : ISoundVoice
    {
        long mixedUntil = recorder.Now;
        bool stopped;

        public float Volume => volume;

        public bool Update(float volumeNow, float pitchNow)
        {
            MixUpTo(recorder.Now, volumeNow);
            pitch = pitchNow;
            return true;
        }

        public void Stop()
        {
            MixUpTo(recorder.Now, volume);
            MixUpTo(mixedUntil + (long)(FadeOut * recorder.Rate), 0);
            stopped = true;
        }

        /// <summary>
        /// Mixes the clip into the recording up to the sample <paramref name="end"/>, changing the volume linearly.
        /// </summary>
        public void MixUpTo(long end, float endVolume)
        {
            if (stopped || end <= mixedUntil) return;
            while (recorder.mix.Count < end) recorder.mix.Add(0);
            var step = (double)clip.Rate / recorder.Rate * pitch;
            for (long i = mixedUntil, count = end - mixedUntil; i < end; i++, frame += step)
            {
                if (frame >= clip.Frames)
                {
                    if (!loop) break;
                    frame %= clip.Frames;
                }
                recorder.mix[(int)i] += At(frame) * (volume + (endVolume - volume) * (i - mixedUntil) / count);
            }
            mixedUntil = end;
            volume = endVolume;
        }

        float At(double place)
        {
            var first = (int)place;
            var second = first + 1 < clip.Frames ? first + 1 : loop ? 0 : first;
            return float.Lerp(Mono(first), Mono(second), (float)(place - first));
        }

        float Mono(int index)
        {
            var sum = 0f;
            foreach (var sample in clip.Samples.Slice(index * clip.Channels, clip.Channels)) sum += sample;
            return sum / clip.Channels / short.MaxValue;
        }
    }
}
