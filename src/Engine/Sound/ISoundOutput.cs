namespace Zorvane.Engine;

/// <summary>Where sounds are played: the audio device, or a recording.</summary>
public interface ISoundOutput
{
    /// <summary>
    /// Plays a clip from a position in seconds. Returns null if it cannot be heard now. A voice that does not loop plays to the end even
    /// after its source has finished, and then frees itself.
    /// </summary>
    ISoundVoice? Start(SoundClip clip, double from, bool loop, float volume, float pitch);
}

/// <summary>A sound that is playing on an output.</summary>
public interface ISoundVoice
{
    /// <summary>Called every frame while the source is playing, even without changes.</summary>
    /// <returns>False if the frame was so late that playback was interrupted. The voice is then free.</returns>
    bool Update(float volume, float pitch);

    /// <summary>Silences the voice immediately, without a click.</summary>
    void Stop();
}
