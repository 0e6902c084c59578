namespace Corvantis.Sound;

/// <summary>One sound, the part of the mixer it plays through, and what happens when it meets others of its group.</summary>
public sealed class SoundEffect : Asset
{
    /// <summary>What a new play does to the leading sound of its group.</summary>
    public enum Behaviour
    {
        /// <summary>Mutes it while the new one plays.</summary>
        Interrupt,
        /// <summary>Leaves it alone.</summary>
        Overlap,
        /// <summary>Leaves it alone, and the new one is not played.</summary>
        DoNotPlay,
    }

    public SoundClip? AudioClip { get; set; }
    /// <summary>How far the pitch of a play may lie from 1, at most 1.</summary>
    public float PitchVariation { get; set => field = Maths.Clamp(value, 0, 1); }
    public MixerGroup? MixerGroup { get; init; }
    /// <summary>Empty for a sound that meets nobody.</summary>
    public string GroupId { get; init; } = "";
    public int PriorityInGroup { get; init; }
    public Behaviour BehaviourOnPriorityCollision { get; init; }

    /// <summary>Plays the sound once; a scene without a sound manager stays silent.</summary>
    public void Play() => SoundManager.Instance?.PlaySoundEffect(this, default);
}
