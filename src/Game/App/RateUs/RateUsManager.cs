using Zorvane.Scripts.Helpers;

namespace Zorvane.Scripts.Managers;

public enum RateUsTriggerType { RateUsHighScoreMoreX = 2 }

/// <summary>Asks players who are content for a rating. There is no store to rate in yet.</summary>
public sealed class RateUsManager
{
    public IJob CreateShowRateUsJob(RateUsTriggerType triggerType) => SimpleJob.Nothing;
}
