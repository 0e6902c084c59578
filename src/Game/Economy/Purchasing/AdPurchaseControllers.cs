namespace Zorvane.Scripts.Purchasing;

/// <summary>The states of a buy button for purchases that normally require watching an ad.</summary>
public enum AdSurfacingState { ActiveAd, Offline, NoAd, AdNotRequired }

/// <summary>Handles purchases that normally require watching an ad.</summary>
public abstract class AdPurchaseController(BoolObserved adAvailable) : BasePurchaseController
{
    bool purchaseInProgress;

    public override PurchaseType PurchaseType => PurchaseType.Ad;

    public override bool CanPurchase() => adAvailable.Value;

    /// <summary>
    /// Returns the state of the purchase button. While its ad is playing, this is
    /// <see cref="AdSurfacingState.ActiveAd"/>, even if no further ad is available.
    /// </summary>
    public virtual AdSurfacingState GetAdSurfacingState()
    {
        if (adAvailable.Value || purchaseInProgress) return AdSurfacingState.ActiveAd;
        return AdStateListener.InternetAvailable.Value ? AdSurfacingState.NoAd : AdSurfacingState.Offline;
    }

    public override async Task<PurchaseResultData> Buy()
    {
        purchaseInProgress = true;
        try
        {
            var isWatched = await ShowAd().Task;
            return new(isWatched);
        }
        finally
        {
            purchaseInProgress = false;
        }
    }

    protected abstract AdShowResult ShowAd();
}

public sealed class RewardedAdPurchaseController(IAdManager ads, string placement)
    : AdPurchaseController(AdStateListener.RewardedAdAvailable)
{
    protected override AdShowResult ShowAd() => ads.ShowRewardedVideo(placement);
}

public sealed class InterstitialAdPurchaseController(IAdManager ads, string placement)
    : AdPurchaseController(AdStateListener.InterstitialAvailable)
{
    protected override AdShowResult ShowAd() => ads.ShowInterstitial(placement);
}

/// <summary>Completes purchases without showing the ad that they would normally require.</summary>
public sealed class AdNotRequiredPurchaseController() : AdPurchaseController(new(true))
{
    public override AdSurfacingState GetAdSurfacingState() => AdSurfacingState.AdNotRequired;

    protected override AdShowResult ShowAd() => new(WasShown: false, Task.FromResult(true));
}
