namespace Zorvane.Scripts.Managers.Ads;

/// <summary>
/// Applies the pacing rules, which limit how often interstitials are shown. Ads that the player has chosen to watch, or
/// that have been announced, are exempt.
/// </summary>
public sealed class ZorvaneInterstitialController(AdsConfigManager rules) : IInterstitialController
{
    /// <summary>The exempt placements, where an ad may always be shown.</summary>
    public static IReadOnlySet<string> AdCheckAlwaysTruePlacements { get; } = new HashSet<string>
    {
        ZorvaneAdPlacements.GetRewardedPlacement(ZorvaneAdPlacements.ItemTransactionPayloadPlayOn),
        ZorvaneAdPlacements.GetRewardedPlacement(ZorvaneAdPlacements.ItemTransactionPayloadPowerup),
        ZorvaneAdPlacements.GetInterstitialPlacement(ZorvaneAdPlacements.ItemTransactionPayloadPlayOn),
        ZorvaneAdPlacements.GetInterstitialPlacement(ZorvaneAdPlacements.ItemTransactionPayloadPowerup),
        ZorvaneAdPlacements.MidGame,
    };

    bool lastCheckResult;

    public bool ShouldShowForPlacement(string placementId)
    {
        if (AdCheckAlwaysTruePlacements.Contains(placementId)) return true;

        lastCheckResult = rules.CheckIfInterstitialAvailableForPlacement(placementId) && DebugOptions.AdsEnabled;
        return lastCheckResult;
    }

    /// <summary>
    /// Returns whether the pacing rules allowed an ad when they were last checked. Requests at exempt placements do not
    /// change this.
    /// </summary>
    public bool GetLastAdCheckResult() => lastCheckResult;
}
