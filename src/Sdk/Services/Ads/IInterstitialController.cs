namespace Corvantis.Ads;

/// <summary>Decides whether an interstitial may be shown at a placement now.</summary>
public interface IInterstitialController
{
    bool ShouldShowForPlacement(string placementId);
}

/// <summary>Applies only the rules of <see cref="AdsConfigManager"/>.</summary>
public sealed class DefaultInterstitialController(AdsConfigManager rules) : IInterstitialController
{
    public bool ShouldShowForPlacement(string placementId) =>
        rules.CheckIfInterstitialAvailableForPlacement(placementId);
}
