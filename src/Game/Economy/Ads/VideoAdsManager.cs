namespace Zorvane.Scripts.Managers.Ads.VideoAds;

/// <summary>Shows a house video where the rules allow an interstitial and the network has none.</summary>
public sealed class VideoAdsManager
{
    public event Action? AdOpened { add { } remove { } }
    public event Action? AdClosed { add { } remove { } }

    public void Init() { }

    public AdShowResultExtended ShowVideo(string placement, float interstitialShowRate, AdShowResultExtended adShowResult) => adShowResult;
}
