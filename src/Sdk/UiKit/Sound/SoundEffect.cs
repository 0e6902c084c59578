namespace Corvantis.Sound;

/// <summary>
/// A sound and its mixer group, with rules for how it interacts with other sounds that have the same GroupId.
/// </summary>
public sealed class SoundEffect : Asset
{
    /// <summary>
    /// How this sound interacts with the sound that has the highest priority among those already playing in its group.
    /// If this sound has a lower priority, it is not played at all.
    /// </summary>
    public enum Behaviour
    {
        /// <summary>The other sound is muted while this one plays.</summary>
        Interrupt,
        /// <summary>Both sounds are heard.</summary>
        Overlap,
        /// <summary>The other sound continues, and this one is not played.</summary>
        DoNotPlay,
    }

    public SoundClip? AudioClip { get; set; }
    /// <summary>The maximum random deviation from the normal pitch of 1, in the range 0 to 1.</summary>
    public float PitchVariation { get; set => field = Maths.Clamp(value, 0, 1); }
    public MixerGroup? MixerGroup { get; init; }
    /// <summary>The ID of the sound's group; empty if the sound is independent of all others.</summary>
    public string GroupId { get; init; } = "";
    public int PriorityInGroup { get; init; }
    public Behaviour BehaviourOnPriorityCollision { get; init; }

    /// <summary>Plays the sound once. Does nothing if the scene has no sound manager.</summary>
    public void Play() => SoundManager.Instance?.PlaySoundEffect(this, default);
}
