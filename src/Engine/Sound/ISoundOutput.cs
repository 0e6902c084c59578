namespace Zorvane.Engine;

/// <summary>Plays sounds, either on an audio device or into a recording.</summary>
public interface ISoundOutput
{
    /// <summary>
    /// Plays a clip from a position in seconds. Returns null if it cannot be played at the moment. A voice that does
    /// not loop plays to the end on its own, because updates may stop slightly earlier.
    /// </summary>
    ISoundVoice? Start(SoundClip clip, double from, bool loop, float volume, float pitch);
}

/// <summary>A sound that is playing on an output.</summary>
public interface ISoundVoice
{
    /// <summary>Called every frame while the audio source is playing, even if nothing has changed.</summary>
    /// <returns>
    /// False if the call came so late that playback was interrupted. The caller must then start a new voice.
    /// </returns>
    bool Update(float volume, float pitch);

    /// <summary>Silences the voice immediately, but without an audible click.</summary>
    void Stop();
}
