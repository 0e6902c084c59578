/// <summary>The timing of the animation after a lost game.</summary>
public sealed class EndGameLoseAnimationConfig
{
    /// <summary>The duration in seconds.</summary>
    public float CloseTimeout { get; set; } = 1.5f;
    /// <summary>The fraction of that duration in which the board turns grey.</summary>
    public float AnimationTime { get; set; } = 1;
}
