namespace Zorvane.Scripts.Managers;

/// <summary>What has happened that makes players content. It counts for the next time that they could be asked to rate the game.</summary>
public sealed class ConditionsForRateUsTrigger
{
    public bool TinyGemWasAwarded { get; set; }
    public bool SmallGemWasAwarded { get; set; }
    public bool JourneyRewardWasAwarded { get; set; }
    public bool HighScoreWasBeaten { get; set; }

    public void ResetConditions() => TinyGemWasAwarded = SmallGemWasAwarded = JourneyRewardWasAwarded = HighScoreWasBeaten = false;
}
