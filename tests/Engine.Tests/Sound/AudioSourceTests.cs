/*
 * Tests playback, pausing and mixing of AudioSource without a sound device, on a clock that moves
 * only through Host.Frame and Host.Run. Tests that listen set a SoundRecorder as Sound.Output
 * before they call Play, so that time 0 of the recording is the start of the sound. The clips have
 * a constant level, so a recorded sample is the level times the volume, and simultaneous sounds
 * add up. DryDevice replaces the recorder where the start positions matter instead of the samples.
 */
namespace Zorvane.Engine.Tests;

public sealed class AudioSourceTests : HostTest
{
    /// <summary>
    /// With this rate, a sample's index is its time in milliseconds.
    /// </summary>
    const int SamplesPerSecond = 1000;

    /// <summary>Creates a clip of constant amplitude, so that recordings show the volume.</summary>
    static SoundClip Level(float level, float seconds)
    {
        var samples = Enumerable.Repeat(level, (int)(seconds * SamplesPerSecond));
        return SoundClip.FromSamples("level", [.. samples], SamplesPerSecond);
    }

    /// <summary>Returns the volume recorded at a time, in seconds.</summary>
    static float VolumeAt(double time, SoundRecorder recorder)
    {
        var heard = recorder.ToClip("heard");
        // Rounding matters because a product such as 0.29 * 1000 can fall just below the whole
        // number, and a bare cast would take the sample before. The index uses the rate of the
        // recording, which may differ from that of the clip.
        return heard.ToFloats()[(int)Math.Round(time * heard.Rate)];
    }

    static AudioSource Source(SoundClip clip, MixerGroup? group = null)
    {
        var source = SceneObject.Create("Source").Add<AudioSource>();
        source.Clip = clip;
        source.Group = group;
        return source;
    }

    /// <summary>
    /// The clip lasts 0.5 s at normal speed, so the expected time is 0.5 / pitch: 0.25 s at pitch 2
    /// and 1 s at pitch 0.5. Pitch 0 is expected to take 50 s, as a pitch of 0.01 would, instead of
    /// lasting for ever.
    /// </summary>
    [Theory]
    [InlineData(1, 0.5)]
    [InlineData(2, 0.25)]
    [InlineData(0.5, 1)]
    [InlineData(0, 50)]
    public void A_clip_ends_on_time_without_an_audio_device(float pitch, double seconds)
    {
        var source = Source(Level(1, 0.5f));
        source.Pitch = pitch;
        source.Play();

        // The first frame stops 10 ms before the end and the second one goes 10 ms beyond it.
        Host.Frame(seconds - 0.01);
        Assert.True(source.IsPlaying);
        Host.Frame(0.02);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Playing_after_a_pause_restarts_the_sound()
    {
        var source = Source(Level(1, 0.5f));
        source.Play();
        Host.Run(0.4);
        source.Pause();
        Assert.False(source.IsPlaying);

        // Had the sound resumed at 0.4 s, it would end after another 0.1 s. Starting again from 0,
        // it is still playing 0.4 s later.
        source.Play();
        Host.Run(0.4);
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void Deactivating_the_object_stops_its_sound()
    {
        var source = Source(Level(1, 0.5f));
        source.PlayOnEnable = true;
        source.Play();

        source.Object.SetActive(false);
        Assert.False(source.IsPlaying);
        // Play has no effect on an inactive object. The sound heard after reactivation comes from
        // PlayOnEnable.
        source.Play();
        Assert.False(source.IsPlaying);

        source.Object.SetActive(true);
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void Pausing_the_app_pauses_its_sounds()
    {
        var source = Source(Level(1, 0.5f));
        var recorder = new SoundRecorder(SamplesPerSecond);
        Sound.Output = recorder;

        source.Play();
        Host.Run(0.2);
        // The sound has played 0.2 of its 0.5 s here. The pause lasts from 0.2 to 1.2 s, so the
        // end moves from 0.5 to 1.5 s, between the two checks of IsPlaying at 1.4 and 1.6 s.
        Host.SetState(focused: false, paused: true);
        Host.Run(1);
        Host.SetState(focused: true, paused: false);
        Host.Run(0.2);
        Assert.True(source.IsPlaying);
        Host.Run(0.2);
        Assert.False(source.IsPlaying);

        Assert.Equal(1, VolumeAt(0.1, recorder));
        Assert.Equal(0, VolumeAt(0.7, recorder));   // paused
        Assert.Equal(1, VolumeAt(1.3, recorder));
        Assert.Equal(0, VolumeAt(1.55, recorder));   // at its end
    }

    [Fact]
    public void Restarting_the_output_resumes_playing_sounds()
    {
        // The step from 0.2 to 0.8 at 0.3 s shows which part of the clip is being heard.
        float[] samples = [.. Enumerable.Repeat(0.2f, 300), .. Enumerable.Repeat(0.8f, 300)];
        var source = Source(SoundClip.FromSamples("rise", samples, SamplesPerSecond));
        // Twice the rate of the clip, so the clip has to be resampled to keep its length of 0.6 s.
        var recorder = new SoundRecorder(2 * SamplesPerSecond);
        Sound.Output = recorder;

        source.Play();
        Host.Run(0.2);
        Sound.Restart();
        Host.Run(0.5);

        Assert.Equal(0.2f, VolumeAt(0.1, recorder), 0.01f);
        Assert.Equal(0.2f, VolumeAt(0.27, recorder), 0.01f);
        Assert.Equal(0.8f, VolumeAt(0.5, recorder), 0.01f);
        // A sound that started anew at the restart, at 0.2 s, would be at 0.45 s here and give
        // 0.8.
        Assert.Equal(0, VolumeAt(0.65, recorder), 0.01f);   // at its end
    }

    /// <summary>A fake output that cuts off every clip after one second, like a device that runs out of data.</summary>
    sealed class DryDevice : ISoundOutput
    {
        public readonly List<double> Starts = [];

        public ISoundVoice Start(SoundClip clip, double from, bool loop, float volume, float pitch)
        {
            Starts.Add(from);
            return new Voice(Time.RealExact + 1);
        }

        sealed record Voice(double End) : ISoundVoice
        {
            /// <summary>
            /// False tells the caller that the voice has ended, here one second after its start,
            /// however long the clip is.
            /// </summary>
            public bool Update(float volume, float pitch) => Time.RealExact < End;
            public void Stop() { }
        }
    }

    [Fact]
    public void A_sound_cut_off_during_a_long_frame_resumes_at_its_current_position()
    {
        var device = new DryDevice();
        Sound.Output = device;

        Source(Level(1, 9)).Play();
        Host.Run(0.5);
        // The device runs dry at 1 s, in the middle of this frame. The new voice has to start at
        // 0.5 + 5 = 5.5 s, not at 1 s where the old one broke off, and it lasts beyond the end of
        // the test, so there is no third start.
        Host.Frame(5);
        Host.Run(0.5);
        Assert.Equal([0, 5.5], device.Starts, static (a, b) => Math.Abs(a - b) < 0.1);
    }

    [Fact]
    public void The_mix_contains_all_sounds_except_those_of_muted_groups()
    {
        var mixer = new Mixer();
        var master = mixer.Add("Master");
        var effects = mixer.Add("Effects", "SoundEffectsVolume", master);
        var music = mixer.Add("Music", "MusicVolume", master);
        var tune = Source(Level(0.4f, seconds: 0.3f), music);
        // A clip of 0.3 s must repeat to be heard in all three phases of 0.5 s.
        tune.Loop = true;

        var recorder = new SoundRecorder(SamplesPerSecond);
        Sound.Output = recorder;
        Source(Level(0.1f, seconds: 2), effects).Play();
        Source(Level(0.2f, seconds: 2), effects).Play();
        tune.Play();
        Host.Run(0.5);
        // Set takes the volume name given to Add, not the name of the group. The levels 0.1 + 0.2
        // + 0.4 make 0.7, and without the music 0.3 remain.
        Assert.True(mixer.Set("MusicVolume", -80));
        Host.Run(0.5);
        Assert.True(mixer.Set("MusicVolume", 0));
        Host.Run(0.5);

        Assert.Equal(0.7f, VolumeAt(0.25, recorder), 0.001f);
        Assert.Equal(0.3f, VolumeAt(0.75, recorder), 0.01f);   // without the music
        Assert.Equal(0.7f, VolumeAt(1.25, recorder), 0.01f);
    }

    [Fact]
    public void The_volume_can_change_while_a_sound_is_playing()
    {
        var source = Source(Level(0.2f, seconds: 2));
        var recorder = new SoundRecorder(SamplesPerSecond);
        Sound.Output = recorder;

        source.Play();
        for (var i = 0; i < 60; i++)
        {
            // Half a second into the recording, i is about 30 and the volume 1 - 30 / 60 = 0.5,
            // which makes 0.2 * 0.5 = 0.1. One step changes the result by only 0.003, so the
            // tolerance allows for a frame of delay.
            source.Volume = 1 - i / 60f;
            Host.Frame();
        }

        Assert.Equal(0.1f, VolumeAt(0.5, recorder), 0.01f);   // half as loud
    }

    [Fact]
    public void Groups_are_found_by_name_and_know_their_mixer()
    {
        var mixer = new Mixer();
        var group = mixer.Add("Effects");
        Assert.Same(group, Assert.Single(mixer.Find("Effects")));
        Assert.Same(mixer, group.Mixer);
        // Names are case-sensitive, and an unknown one gives an empty result.
        Assert.Empty(mixer.Find("effects"));
        Assert.False(mixer.Set("Effects", 0));   // it has no name for its volume
    }
}
