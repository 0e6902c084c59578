using SDL;
using Zorvane.Engine;
using static SDL.SDL3;

namespace Zorvane.Desktop;

/// <summary>
/// Plays sounds on the default audio device. If there is none, the game is silent until a device is connected.
/// </summary>
sealed unsafe class SoundDevice : ISoundOutput, IDisposable
{
    readonly List<SoundVoice> voices = [];
    SDL_AudioDeviceID device;

    public SoundDevice()
    {
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (!TryOpen()) Log.Info($"No sound device available, continuing without sound: {SDL_GetError()}");
        Sound.DeviceChanged += OpenIfMissing;
    }

    public ISoundVoice? Start(SoundClip clip, double from, bool loop, float volume, float pitch)
    {
        voices.RemoveAll(static v => v.TryFree());
        if (device == 0) return null;

        var startFrame = (int)(from * clip.Rate);
        var voice = SoundVoice.TryStart(device, clip, startFrame, loop, volume, pitch);
        if (voice is not null) voices.Add(voice);
        return voice;
    }

    public void Dispose()
    {
        Sound.DeviceChanged -= OpenIfMissing;
        Close();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    bool TryOpen()
    {
        device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        return device != 0;
    }

    /// <summary>
    /// Opens the device if none is open. An open device follows changes of the system's default device automatically.
    /// </summary>
    void OpenIfMissing()
    {
        if (device == 0 && TryOpen()) Sound.Output = this;
    }

    void Close()
    {
        foreach (var voice in voices) voice.Free();
        voices.Clear();
        SDL_CloseAudioDevice(device);
    }
}
