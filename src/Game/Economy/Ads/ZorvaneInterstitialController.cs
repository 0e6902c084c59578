namespace Zorvane.Scripts.Managers.Ads;

/// <summary>Applies the pacing rules, except to ads that the player has chosen or that were announced.</summary>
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

    /// <summary>Returns the latest result of the pacing rules.</summary>
    public bool GetLastAdCheckResult() => lastCheckResult;
}
