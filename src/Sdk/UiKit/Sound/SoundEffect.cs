namespace Corvantis.Sound;

/// <summary>A sound with its mixer group, and rules for what happens if other sounds of its group are playing.</summary>
public sealed class SoundEffect : Asset
{
    /// <summary>What happens to the leading sound of a group when this one is played.</summary>
    public enum Behaviour
    {
        /// <summary>It is muted while this sound plays.</summary>
        Interrupt,
        /// <summary>It continues, and both are heard.</summary>
        Overlap,
        /// <summary>It continues, and this sound is not played.</summary>
        DoNotPlay,
    }

    public SoundClip? AudioClip { get; set; }
    /// <summary>The maximum random deviation of the pitch from 1; at most 1.</summary>
    public float PitchVariation { get; set => field = Maths.Clamp(value, 0, 1); }
    public MixerGroup? MixerGroup { get; init; }
    /// <summary>Empty for a sound that is independent of all others.</summary>
    public string GroupId { get; init; } = "";
    public int PriorityInGroup { get; init; }
    public Behaviour BehaviourOnPriorityCollision { get; init; }

    /// <summary>Plays the sound once. Does nothing if the scene has no sound manager.</summary>
    public void Play() => SoundManager.Instance?.PlaySoundEffect(this, default);
}
