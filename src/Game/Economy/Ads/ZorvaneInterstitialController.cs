namespace Zorvane.Scripts.Managers.Ads;

/// <summary>
/// Applies the pacing rules to interstitials. Ads that the player has chosen to watch, or that have been announced, are
/// exempt.
/// </summary>
public sealed class ZorvaneInterstitialController(AdsConfigManager rules) : IInterstitialController
{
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

    /// <summary>Returns the result of the last check. Exempt placements are not checked.</summary>
    public bool GetLastAdCheckResult() => lastCheckResult;
}
