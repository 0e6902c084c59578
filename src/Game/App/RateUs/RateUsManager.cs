namespace Zorvane.Scripts.Managers;

public enum RateUsTriggerType { RateUsHighScoreMoreX = 2 }

/// <summary>Stands in for the question to content players for a rating: it is never asked.</summary>
public sealed class RateUsManager
{
    /// <summary>What has happened that makes players content.</summary>
    public static RateUsConditions ConditionsForRateUsTrigger { get; private set; } = new();

    static RateUsManager() => Statics.OnReset(static () => ConditionsForRateUsTrigger = new());

    public IJob CreateShowRateUsJob(RateUsTriggerType triggerType) => SimpleJob.Nothing;
}

public sealed class RateUsConditions
{
    public bool HighScoreWasBeaten { get; set; }
}
