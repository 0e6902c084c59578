/// <summary>The timing of the animation that plays after a lost game.</summary>
public sealed class EndGameLoseAnimationConfig
{
    /// <summary>How long the animation is shown before it closes, in seconds.</summary>
    public float CloseTimeout { get; set; } = 1.5f;
    /// <summary>The fraction of <see cref="CloseTimeout"/> over which the board fades to grey.</summary>
    public float AnimationTime { get; set; } = 1;
}
