namespace Corvantis.LiveOps;

/// <summary>The button that buys. What is paid with a video waits until one is there.</summary>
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
