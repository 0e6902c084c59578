namespace Zorvane.Engine;

/// <summary>A clip of a player: its place in time, and whether it takes part in <see cref="ClipPlayer.Sample"/>.</summary>
public sealed class ClipState
{
    internal ClipState(Clip clip, SceneObject root) => Run = new(clip, root);

    internal ClipRun Run { get; }

    public Clip Clip => Run.Clip;
    /// <summary>True while the clip plays. Set it for a pose without playing.</summary>
    public bool Enabled { get; set; }
    public float Weight { get; set; } = 1;

    /// <summary>1 is the end. Setting it makes no calls.</summary>
    public float NormalizedTime
    {
        get => Run.NormalizedTime;
        set => Run.JumpTo(value * Clip.Length);
    }
}
