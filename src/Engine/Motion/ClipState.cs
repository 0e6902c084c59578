namespace Zorvane.Engine;

/// <summary>A clip of a player, with its current time and whether <see cref="ClipPlayer.Sample"/> shows its pose.</summary>
public sealed class ClipState
{
    internal ClipState(Clip clip, SceneObject root) => Run = new(clip, root);

    internal ClipRun Run { get; }

    public Clip Clip => Run.Clip;
    /// <summary>Whether the clip is playing. Can be set to show its pose without playing it.</summary>
    public bool Enabled { get; set; }
    public float Weight { get; set; } = 1;

    /// <summary>The time as a fraction of the clip's length. Setting it makes no calls.</summary>
    public float NormalizedTime
    {
        get => Run.NormalizedTime;
        set => Run.JumpTo(value * Clip.Length);
    }
}
