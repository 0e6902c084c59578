namespace Zorvane.Scripts.Managers;

/// <summary>Stands in for the question to content players for a rating: it is never asked.</summary>
public static class RateUsManager
{
    /// <summary>What has happened that makes players content.</summary>
    public static ConditionsForRateUsTrigger ConditionsForRateUsTrigger { get; private set; } = new();

    static RateUsManager() => Statics.OnReset(static () => ConditionsForRateUsTrigger = new());

    public static IJob CreateShowRateUsJob(RateUsTriggerType triggerType) => SimpleJob.Nothing;

    /// <summary>Whether an interstitial may come, or the question for a rating is near and wants the moment for itself.</summary>
    public static bool CheckRateUsInterstitialRestriction(string? adPlacementId) => true;
}
