namespace Corvantis.LiveOps;

/// <summary>The buy button. If the player pays for the item by watching an ad, the button is disabled until an ad is loaded.</summary>
public sealed class ButtonOfferContainerComponent : ElementPart<OfferContainerLayoutValue>
{
    ILiveOpsProcessDelegate? videos;

    protected override void Populate(OfferContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        videos = value.PriceType == PriceType.Ads ? processDelegate : null;
        OnFrame();
    }

    protected override void OnFrame()
    {
        if (videos is not null) Get<Button>()!.Interactable = videos.HasCachedRewardedVideo;
    }
}
