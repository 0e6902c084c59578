namespace Zorvane.Engine;

/// <summary>Where playing sources are heard: the sound device, or a recording.</summary>
public interface ISoundOutput
{
    /// <summary>
    /// Plays a clip from a place in it, given in seconds. A voice that does not loop plays what is left by itself when its source is
    /// done, and is then free without a further call. Null when the clip cannot be heard now.
    /// </summary>
    ISoundVoice? Start(SoundClip clip, double from, bool loop, float volume, float pitch);
}

/// <summary>One source as an output plays it.</summary>
public interface ISoundVoice
{
    /// <summary>Comes in every frame while the source plays, changed or not.</summary>
    /// <returns>False when the frame came so late that the clip has broken off. The voice is then free.</returns>
    bool Update(float volume, float pitch);

    /// <summary>Silences the voice at once, without a click.</summary>
    void Stop();
}
