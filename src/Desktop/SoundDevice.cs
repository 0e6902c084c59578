using SDL;
using Zorvane.Engine;
using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>Plays sounds on the computer's device, or on a silent stand-in where there is none.</summary>
sealed unsafe class SoundDevice : ISoundOutput, IDisposable
{
    readonly List<SoundVoice> voices = [];
    SDL_AudioDeviceID device;

    public SoundDevice() => Open();

    public ISoundVoice? Start(SoundClip clip, double from, bool loop, float volume, float pitch)
    {
        voices.RemoveAll(static v => v.TryFree());
        if (SoundVoice.TryStart(device, clip, (int)(from * clip.Rate), loop, volume, pitch) is not { } voice) return null;
        voices.Add(voice);
        return voice;
    }

    public void Restart()
    {
        Close();
        Open();
    }

    public void Dispose()
    {
        Close();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    void Open()
    {
        if (TryOpen()) return;
        Log.Info($"No sound device can be used, so the game is silent: {SDL_GetError()}");
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        TryOpen();
    }

    bool TryOpen()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return false;
        device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        return device != 0;
    }

    void Close()
    {
        foreach (var voice in voices) voice.Free();
        voices.Clear();
        SDL_CloseAudioDevice(device);
    }
}
