namespace Corvantis.LiveOps;

/// <summary>
/// The buy button. If the player pays for the item by watching an ad, the button is disabled while no ad is loaded.
/// </summary>
public sealed class ButtonOfferContainerComponent : ElementPart<OfferContainerLayoutValue>
{
    ILiveOpsProcessDelegate? adProvider;

    protected override void Populate(OfferContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        adProvider = value.PriceType == PriceType.Ads ? processDelegate : null;
        OnFrame();
    }

    protected override void OnFrame()
    {
        if (adProvider is not null) Get<Button>()!.Interactable = adProvider.HasCachedRewardedVideo;
    }
}
