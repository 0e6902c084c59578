/// <summary>The timing of the animation that plays after a lost game.</summary>
public sealed class EndGameLoseAnimationConfig
{
    /// <summary>How long the animation is shown, in seconds.</summary>
    public float CloseTimeout { get; set; } = 1.5f;
    /// <summary>How long the board takes to turn grey, as a fraction of the available time.</summary>
    public float AnimationTime { get; set; } = 1;
}
