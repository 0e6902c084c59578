using Zorvane.Engine;
using Zorvane.Scripts.Helpers;

namespace Zorvane.Scripts.Managers;

public enum RateUsTriggerType { RateUsHighScoreMoreX = 2 }

/// <summary>Asks players who are content for a rating. There is no store to rate in yet.</summary>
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
