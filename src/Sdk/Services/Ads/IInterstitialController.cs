namespace Corvantis.Ads;

/// <summary>Decides whether a moment of the game may have an interstitial now.</summary>
public interface IInterstitialController
{
    bool ShouldShowForPlacement(string placementId);
}

/// <summary>Asks the pacing rules alone.</summary>
public sealed class DefaultInterstitialController(AdsConfigManager rules) : IInterstitialController
{
    public bool ShouldShowForPlacement(string placementId) => rules.CheckIfInterstitialAvailableForPlacement(placementId);
}
