namespace Zorvane.Scripts.Managers.Ads;

/// <summary>Asks the pacing rules, except for adverts that the player has chosen or was told of.</summary>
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

    /// <summary>The last answer of the rules.</summary>
    public bool GetLastAdCheckResult() => lastCheckResult;
}
