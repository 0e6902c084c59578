namespace Zorvane.Scripts.Purchasing;

/// <summary>What a button that is paid with an advert can show.</summary>
public enum AdSurfacingState { ActiveAd, Offline, NoAd, AdNotRequired }

/// <summary>Takes the player's time for an advert.</summary>
public abstract class AdPurchaseController(BoolObserved adAvailable) : BasePurchaseController
{
    bool purchaseInProgress;

    public override PurchaseType PurchaseType => PurchaseType.Ad;

    public override bool CanPurchase() => adAvailable.Value;

    /// <summary>A button does not change while its own advert is playing.</summary>
    public virtual AdSurfacingState GetAdSurfacingState() =>
        adAvailable.Value || purchaseInProgress ? AdSurfacingState.ActiveAd
        : AdStateListener.InternetAvailable.Value ? AdSurfacingState.NoAd
        : AdSurfacingState.Offline;

    public override async Task<PurchaseResultData> Buy(Action? paid)
    {
        purchaseInProgress = true;
        try
        {
            var isWatched = await ShowAd().Task;
            if (isWatched) paid?.Invoke();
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

/// <summary>Gives away what usually costs an advert.</summary>
public sealed class AdNotRequiredPurchaseController() : AdPurchaseController(new(true))
{
    public override AdSurfacingState GetAdSurfacingState() => AdSurfacingState.AdNotRequired;

    protected override AdShowResult ShowAd() => new(WasShown: false, Task.FromResult(true));
}
