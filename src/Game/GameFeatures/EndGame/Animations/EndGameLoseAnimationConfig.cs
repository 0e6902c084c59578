/// <summary>The timing of the animation after a lost game.</summary>
public sealed class EndGameLoseAnimationConfig
{
    /// <summary>The seconds until it is over.</summary>
    public float CloseTimeout { get; set; } = 1.5f;
    /// <summary>The part of them in which the board turns grey.</summary>
    public float AnimationTime { get; set; } = 1;
}
