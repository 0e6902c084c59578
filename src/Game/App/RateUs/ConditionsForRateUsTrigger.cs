namespace Zorvane.Scripts.Managers;

/// <summary>The player's recent successes, which can be a reason to ask for a rating.</summary>
public sealed class ConditionsForRateUsTrigger
{
    public bool TinyGemWasAwarded { get; set; }
    public bool SmallGemWasAwarded { get; set; }
    public bool JourneyRewardWasAwarded { get; set; }
    public bool HighScoreWasBeaten { get; set; }

    public void ResetConditions()
    {
        TinyGemWasAwarded = false;
        SmallGemWasAwarded = false;
        JourneyRewardWasAwarded = false;
        HighScoreWasBeaten = false;
    }
}
