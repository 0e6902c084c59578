using SDL;
using Zorvane.Engine;
using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>A clip that is being played. SDL mixes the voices.</summary>
sealed unsafe class SoundVoice : ISoundVoice
{
    /// <summary>
    /// The least amount of sound to queue ahead. Most sounds fit as a whole; music is queued in pieces.
    /// </summary>
    const double SecondsAhead = 4;

    const double FadeSeconds = 0.005;

    /// <summary>
    /// The maximum volume change from one game frame to the next. A larger jump would be heard as a click.
    /// </summary>
    const float VolumeStep = 0.2f;

    readonly SoundClip clip;
    readonly bool loop;

    SDL_AudioStream* stream;
    /// <summary>The next frame of the clip to queue.</summary>
    int nextFrame;
    float currentVolume;

    SoundVoice(SoundClip clip, SDL_AudioStream* stream, int startFrame, bool loop, float volume)
    {
        this.clip = clip;
        this.stream = stream;
        this.loop = loop;
        nextFrame = startFrame;
        currentVolume = volume;
    }

    int FramesAhead => (int)Math.Ceiling(SecondsAhead * clip.Rate);
    int FadeFrames => (int)(FadeSeconds * clip.Rate);
    int FrameBytes => clip.Channels * sizeof(short);

    int QueuedFrames => SDL_GetAudioStreamQueued(stream) / FrameBytes;
    bool IsQueuedToEnd => nextFrame >= clip.Frames;
    /// <summary>Whether everything that was queued so far has been played.</summary>
    bool HasRunDry => stream is null || SDL_GetAudioStreamAvailable(stream) <= 0;

    /// <summary>Starts playing a clip. Returns null if the system cannot play it.</summary>
    public static SoundVoice? TryStart(
        SDL_AudioDeviceID device, SoundClip clip, int startFrame, bool loop, float volume, float pitch)
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = clip.Channels, freq = clip.Rate };
        var stream = SDL_CreateAudioStream(&format, &format);
        if (stream is null) return null;

        var voice = new SoundVoice(clip, stream, startFrame, loop, volume);
        if (startFrame > 0) voice.PutFadeIn();
        voice.UpdateStream(volume, pitch);

        if (!SDL_BindAudioStream(device, stream))
        {
            voice.Free();
            return null;
        }
        return voice;
    }

    public bool Update(float volume, float pitch)
    {
        var isInterrupted = !IsQueuedToEnd && HasRunDry;
        if (isInterrupted) return false;

        if (stream is not null) UpdateStream(volume, pitch);
        return true;
    }

    /// <summary>Replaces the queued samples with a short fade-out from the current position.</summary>
    public void Stop()
    {
        if (stream is null) return;

        SDL_LockAudioStream(stream);
        var unplayedFrames = QueuedFrames;
        SDL_ClearAudioStream(stream);
        if (unplayedFrames > 0) PutFadeOut(unplayedFrames);
        SDL_FlushAudioStream(stream);
        SDL_UnlockAudioStream(stream);

        nextFrame = clip.Frames;
    }

    /// <summary>Frees the voice if it has finished playing, otherwise returns false.</summary>
    public bool TryFree()
    {
        if (!HasRunDry) return false;

        Free();
        return true;
    }

    public void Free()
    {
        SDL_DestroyAudioStream(stream);
        stream = null;
    }

    /// <summary>Queues a short fade-in, because a clip that starts in the middle would click.</summary>
    void PutFadeIn()
    {
        var count = PutFade(nextFrame, FadeFrames, startVolume: 0, endVolume: 1);
        Advance(count);
    }

    void UpdateStream(float volume, float pitch)
    {
        currentVolume = Math.Clamp(volume, currentVolume - VolumeStep, currentVolume + VolumeStep);
        SDL_SetAudioStreamGain(stream, currentVolume);
        SDL_SetAudioStreamFrequencyRatio(stream, pitch);

        while (!IsQueuedToEnd && QueuedFrames < FramesAhead) PutNext();
    }

    void PutNext()
    {
        var count = Math.Min(clip.Frames - nextFrame, FramesAhead);
        Put(GetSamples(nextFrame, count));
        Advance(count);
    }

    /// <summary>Moves on after frames have been queued. At the end of the clip, a loop starts again.</summary>
    void Advance(int count)
    {
        nextFrame += count;
        if (!IsQueuedToEnd) return;

        if (loop) nextFrame = 0;
        else SDL_FlushAudioStream(stream);
    }

    /// <summary>Queues a short fade-out of the frames that would have been played next.</summary>
    void PutFadeOut(int unplayedFrames)
    {
        var currentFrame = (nextFrame - unplayedFrames) % clip.Frames;
        // In a loop, the unplayed frames may include the end of the clip and its beginning.
        if (currentFrame < 0) currentFrame += clip.Frames;

        PutFade(currentFrame, Math.Min(unplayedFrames, FadeFrames), startVolume: 1, endVolume: 0);
    }

    /// <summary>
    /// Queues frames with a linear volume change. Returns how many were queued, which may be fewer at the end of the
    /// clip.
    /// </summary>
    int PutFade(int startFrame, int count, float startVolume, float endVolume)
    {
        count = Math.Min(count, clip.Frames - startFrame);
        var samples = GetSamples(startFrame, count).ToArray();
        for (var i = 0; i < samples.Length; i++)
        {
            var volume = float.Lerp(startVolume, endVolume, (float)i / samples.Length);
            samples[i] = (short)(samples[i] * volume);
        }
        Put(samples);
        return count;
    }

    ReadOnlySpan<short> GetSamples(int startFrame, int count) =>
        clip.Samples.Slice(startFrame * clip.Channels, count * clip.Channels);

    void Put(ReadOnlySpan<short> samples)
    {
        fixed (short* data = samples)
        {
            SDL_PutAudioStreamData(stream, (nint)data, samples.Length * sizeof(short));
        }
    }
}
