namespace Zorvane.Engine;

/// <summary>
/// Plays one clip at a time. Playback follows real time, except while the application is paused. A clip therefore ends
/// on time even without a sound output.
/// </summary>
public sealed class AudioSource : Component
{
    const float MinPitch = 0.01f;
    const float MaxPitch = 2;

    /// <summary>
    /// The clip to play. Changes to <see cref="Clip"/> and <see cref="Loop"/> do not affect a sound that is already
    /// playing.
    /// </summary>
    public SoundClip? Clip;
    public MixerGroup? Group;
    public bool Loop;
    public bool PlayOnEnable;
    public float Volume = 1;
    public float Pitch = 1;

    SoundClip? playing;
    bool isLooping;
    /// <summary>The position in the clip, in seconds.</summary>
    double position;
    /// <summary>The value of <see cref="Time.RealUnpaused"/> when the position was last updated.</summary>
    double lastUpdate;
    ISoundVoice? voice;

    /// <summary>Whether a clip is playing. Remains true while the application is paused.</summary>
    public bool IsPlaying
    {
        get
        {
            UpdatePosition();
            return playing is not null;
        }
    }

    float EffectiveVolume => Math.Max(Volume, 0) * (Group?.Volume ?? 1);
    float EffectivePitch => Math.Clamp(Pitch, MinPitch, MaxPitch);

    /// <summary>Stops the current sound and, if the component is active, plays the clip from the beginning.</summary>
    public void Play()
    {
        Stop();
        if (!Clip.Alive() || Clip.Frames == 0 || !IsActiveAndEnabled) return;

        playing = Clip;
        isLooping = Loop;
        position = 0;
        lastUpdate = Time.RealUnpaused;
        Connect();
    }

    /// <summary>Same as <see cref="Stop"/>. A paused sound cannot be resumed.</summary>
    public void Pause() => Stop();

    public void Stop()
    {
        Disconnect();
        playing = null;
    }

    protected internal override void OnEnabled()
    {
        if (PlayOnEnable) Play();
    }

    protected internal override void OnDisabled() => Stop();

    protected internal override void OnLateFrame()
    {
        if (playing is null) return;

        UpdatePosition();
        var wasInterrupted = voice?.Update(EffectiveVolume, EffectivePitch) == false;
        if (wasInterrupted) Connect();
    }

    protected internal override void OnAppPause(bool paused)
    {
        if (paused) Disconnect();
        else Connect();
    }

    /// <summary>Continues the clip from its current position on the current output.</summary>
    internal void Connect()
    {
        UpdatePosition();
        voice = StartVoice();
    }

    internal void Disconnect()
    {
        voice?.Stop();
        voice = null;
    }

    ISoundVoice? StartVoice()
    {
        if (playing is null || App.IsPaused) return null;
        return Sound.Output?.Start(playing, position, isLooping, EffectiveVolume, EffectivePitch);
    }

    void UpdatePosition()
    {
        if (playing is null) return;

        var now = Time.RealUnpaused;
        position += (now - lastUpdate) * EffectivePitch;
        lastUpdate = now;
        if (position < playing.Length) return;

        if (isLooping)
        {
            position %= playing.Length;
            return;
        }
        playing = null;
        voice = null;   // it may lag behind, and finishes on its own
    }
}
