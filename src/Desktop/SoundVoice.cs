using System.Runtime.InteropServices;
using SDL;
using Zorvane.Engine;
using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>A clip that is being played. SDL mixes the voices.</summary>
sealed unsafe class SoundVoice : ISoundVoice
{
    /// <summary>The least amount of sound to queue ahead, in seconds. Most sounds fit as a whole; music is queued in pieces.</summary>
    const double QueuedSeconds = 4;
    const double FadeSeconds = 0.005;
    /// <summary>The maximum volume change from one game frame to the next. A larger jump would be heard as a click.</summary>
    const float VolumeStep = 0.2f;

    readonly SoundClip clip;
    readonly bool loop;
    SDL_AudioStream* stream;
    int next;
    float currentVolume;

    SoundVoice(SoundClip clip, SDL_AudioStream* stream, int from, bool loop, float volume)
    {
        this.clip = clip;
        this.stream = stream;
        this.loop = loop;
        next = from;
        currentVolume = volume;
    }

    int FadeFrames => (int)(FadeSeconds * clip.Rate);
    int FrameBytes => clip.Channels * sizeof(short);

    /// <summary>Starts playing a clip. Returns null if the system cannot play it.</summary>
    public static SoundVoice? TryStart(SDL_AudioDeviceID device, SoundClip clip, int from, bool loop, float volume, float pitch)
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = clip.Channels, freq = clip.Rate };
        var stream = SDL_CreateAudioStream(&format, &format);
        if (stream is null) return null;
        var voice = new SoundVoice(clip, stream, from, loop, volume);
        if (from > 0) voice.PutFadeIn();
        voice.UpdateStream(volume, pitch);
        if (SDL_BindAudioStream(device, stream)) return voice;
        voice.Free();
        return null;
    }

    public bool Update(float volume, float pitch)
    {
        if (next < clip.Frames && (stream is null || SDL_GetAudioStreamAvailable(stream) <= 0)) return false;
        if (stream is not null) UpdateStream(volume, pitch);
        return true;
    }

    void UpdateStream(float volume, float pitch)
    {
        currentVolume = Math.Clamp(volume, currentVolume - VolumeStep, currentVolume + VolumeStep);
        SDL_SetAudioStreamGain(stream, currentVolume);
        SDL_SetAudioStreamFrequencyRatio(stream, pitch);
        while (next < clip.Frames && SDL_GetAudioStreamQueued(stream) < QueuedSeconds * clip.Rate * FrameBytes) PutNext();
    }

    /// <summary>Replaces the queued samples with a short fade-out from the current position.</summary>
    public void Stop()
    {
        if (stream is null) return;
        SDL_LockAudioStream(stream);
        var left = SDL_GetAudioStreamQueued(stream) / FrameBytes;
        SDL_ClearAudioStream(stream);
        if (left > 0) PutFade(((next - left) % clip.Frames + clip.Frames) % clip.Frames, Math.Min(left, FadeFrames), 1, 0);
        SDL_FlushAudioStream(stream);
        SDL_UnlockAudioStream(stream);
        next = clip.Frames;
    }

    /// <summary>Frees the voice if it has finished playing, otherwise returns false.</summary>
    public bool TryFree()
    {
        if (stream is not null && SDL_GetAudioStreamAvailable(stream) > 0) return false;
        Free();
        return true;
    }

    public void Free()
    {
        SDL_DestroyAudioStream(stream);
        stream = null;
    }

    void PutNext()
    {
        var count = Math.Min(clip.Frames - next, (int)Math.Ceiling(QueuedSeconds * clip.Rate));
        Put(clip.Samples.Slice(next * clip.Channels, count * clip.Channels));
        Advance(count);
    }

    /// <summary>Queues a short fade-in, because a clip that starts in the middle would click.</summary>
    void PutFadeIn() => Advance(PutFade(next, FadeFrames, 0, 1));

    void Advance(int count)
    {
        next += count;
        if (next < clip.Frames) return;
        if (loop) next = 0;
        else SDL_FlushAudioStream(stream);
    }

    /// <summary>
    /// Queues frames with a linear volume change. Returns how many were queued, which may be fewer at the end of the clip.
    /// </summary>
    int PutFade(int from, int count, float first, float last)
    {
        count = Math.Min(count, clip.Frames - from);
        var fade = clip.Samples.Slice(from * clip.Channels, count * clip.Channels).ToArray();
        for (var i = 0; i < fade.Length; i++) fade[i] = (short)(fade[i] * float.Lerp(first, last, (float)i / fade.Length));
        Put(fade);
        return count;
    }

    void Put(ReadOnlySpan<short> samples)
    {
        fixed (byte* bytes = MemoryMarshal.AsBytes(samples)) SDL_PutAudioStreamData(stream, (nint)bytes, samples.Length * sizeof(short));
    }
}
