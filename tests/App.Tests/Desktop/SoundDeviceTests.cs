/*
 * The tests play a sound on the dummy driver of SDL and measure what reaches the device. Measure
 * runs as a callback of the device and adds up sound and silence in static fields, since an
 * unmanaged callback has no test instance. Play resets these fields, resumes the device and waits
 * until the requested time has been measured.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Zorvane.Desktop;
using static SDL.SDL3;

namespace Zorvane.Game.Tests.Desktop;

/// <summary>Plays sounds on a simulated device, a hundred times faster than a real one.</summary>
public sealed unsafe class SoundDeviceTests : IDisposable
{
    static double secondsOfSound;
    static double secondsOfSilence;
    static double secondsLeft;

    public SoundDeviceTests()
    {
        Log.Echo = null;
        SdlHint.Override(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        SdlHint.Override(SDL_HINT_AUDIO_DUMMY_TIMESCALE, "0.01"u8);
    }

    public void Dispose()
    {
        Statics.Reset();
        SDL_Quit();
    }

    [Fact]
    public void A_loop_plays_without_gaps_until_it_is_stopped()
    {
        const int samplesPerSecond = 1000;
        // No sample is zero, so each zero at the device is a gap. The clip lasts one second and
        // has to start over twice within the 2.5 seconds.
        float[] oneSecond = [.. Enumerable.Repeat(0.5f, samplesPerSecond)];
        var sound = SoundClip.FromSamples("", oneSecond, samplesPerSecond);

        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        var device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        // The device pauses until Play has set the counters.
        SDL_PauseAudioDevice(device);
        SDL_SetAudioPostmixCallback(device, &Measure, 0);

        var voice = SoundVoice.TryStart(device, sound, startFrame: 0, loop: true, volume: 1, pitch: 1)!;
        Play(device, seconds: 2.5);
        Assert.InRange(secondsOfSilence, 0, 0.1);

        voice.Stop();
        Play(device, seconds: 0.5);
        Assert.InRange(secondsOfSound, 0, 0.1);
    }

    [Fact]
    public void The_game_is_silent_until_a_sound_device_is_connected()
    {
        // Without a driver, Start returns null instead of throwing. After the change is reported,
        // the same SoundDevice must serve as output, not a new one.
        SdlHint.Override(SDL_HINT_AUDIO_DRIVER, "none"u8);
        using var output = new SoundDevice();
        Assert.Null(output.Start(SoundClip.FromSamples("", [1], 1000), from: 0, loop: false, volume: 1, pitch: 1));

        SdlHint.Override(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        Sound.ReportDeviceChange();
        Assert.Same(output, Sound.Output);
    }

    static void Play(SDL_AudioDeviceID device, double seconds)
    {
        secondsOfSound = 0;
        secondsOfSilence = 0;
        secondsLeft = seconds;
        SDL_ResumeAudioDevice(device);
        var isPlayed = SpinWait.SpinUntil(static () => secondsLeft <= 0, TimeSpan.FromSeconds(30));
        // The device is paused before the assertion, so it also stops when the time limit was
        // reached.
        SDL_PauseAudioDevice(device);
        Assert.True(isPlayed);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Measure(nint data, SDL_AudioSpec* format, float* samples, int length)
    {
        // Buffers after the requested time are ignored, so the sums exceed it by less than one
        // buffer.
        if (secondsLeft <= 0) return;

        var count = length / sizeof(float);
        var sounding = 0;
        for (var i = 0; i < count; i++)
        {
            if (samples[i] != 0) sounding++;
        }

        // The count covers all channels, so the rate does too. At 48,000 Hz in stereo, 38,400
        // bytes are 9,600 samples, and 9,600 / 96,000 gives 0.1 seconds.
        double samplesPerSecond = format->freq * format->channels;
        secondsOfSound += sounding / samplesPerSecond;
        secondsOfSilence += (count - sounding) / samplesPerSecond;
        secondsLeft -= count / samplesPerSecond;
    }
}
