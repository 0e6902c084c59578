namespace Zorvane.Engine;

/// <summary>Plays one clip at a time. Its place in the clip follows real time, so it ends on time also when nobody can hear it.</summary>
public sealed class AudioSource : Component
{
    const float LowestPitch = 0.01f, HighestPitch = 2;

    /// <summary>Clip and loop count from the next <see cref="Play"/> on, the rest at once.</summary>
    public SoundClip? Clip;
    public MixerGroup? Group;
    public bool Loop, PlayOnEnable;
    public float Volume = 1, Pitch = 1;

    SoundClip? playing;
    bool looping;
    double position, followed;
    ISoundVoice? voice;

    /// <summary>True until the clip is over, also while the application is paused.</summary>
    public bool IsPlaying
    {
        get
        {
            Follow();
            return playing is not null;
        }
    }

    float HeardVolume => Math.Max(Volume, 0) * (Group?.Volume ?? 1);
    float HeardPitch => Math.Clamp(Pitch, LowestPitch, HighestPitch);

    /// <summary>Starts the clip from its beginning, also when it is playing.</summary>
    public void Play()
    {
        Stop();
        if (!Clip.Alive() || Clip.Frames == 0 || !IsActiveAndEnabled) return;
        playing = Clip;
        looping = Loop;
        position = 0;
        followed = Time.RealExact;
        Connect();
    }

    /// <summary>Stops as well: nothing resumes a paused sound, the next play starts anew.</summary>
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
        Follow();
        if (voice?.Update(HeardVolume, HeardPitch) == false) Connect();
    }

    protected internal override void OnAppPause(bool paused)
    {
        if (paused)
        {
            MoveOn();
            Disconnect();
        }
        else
        {
            followed = Time.RealExact;
            Connect();
        }
    }

    /// <summary>Makes a playing source heard through the present output, from where it is.</summary>
    internal void Connect()
    {
        Follow();
        voice = playing is null || App.IsPaused ? null : Sound.Output?.Start(playing, position, looping, HeardVolume, HeardPitch);
    }

    internal void Disconnect()
    {
        voice?.Stop();
        voice = null;
    }

    void Follow()
    {
        if (!App.IsPaused) MoveOn();
    }

    void MoveOn()
    {
        if (playing is null) return;
        var now = Time.RealExact;
        position += (now - followed) * HeardPitch;
        followed = now;
        if (position < playing.Length) return;
        if (looping) position %= playing.Length;
        else (playing, voice) = (null, null);   // the voice plays what is left of it by itself
    }
}
