namespace Zorvane.Engine;

/// <summary>The playback state of a clip in a <see cref="ClipPlayer"/>.</summary>
public sealed class ClipState
{
    internal ClipState(Clip clip, SceneObject root) => Run = new(clip, root);

    internal ClipRun Run { get; }

    public Clip Clip => Run.Clip;
    /// <summary>
    /// Whether <see cref="ClipPlayer.Sample"/> includes the clip. Turned on when the clip starts playing, and off when
    /// it stops.
    /// </summary>
    public bool Enabled { get; set; }
    public float Weight { get; set; } = 1;

    /// <summary>
    /// The time as a fraction of the clip's length. Setting it does not make any of the clip's calls.
    /// </summary>
    public float NormalizedTime
    {
        get => Run.NormalizedTime;
        set => Run.JumpTo(value * Clip.Length);
    }
}
