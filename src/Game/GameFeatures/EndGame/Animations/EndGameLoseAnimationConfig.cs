/// <summary>The timing of the short animation that plays after a lost game.</summary>
public sealed class EndGameLoseAnimationConfig
{
    /// <summary>How long the animation is shown before it closes, in seconds.</summary>
    public float CloseTimeout { get; set; } = 1.5f;
    /// <summary>How much of the time before the final pause the board takes to fade to grey, from 0 to 1.</summary>
    public float AnimationTime { get; set; } = 1;
}
