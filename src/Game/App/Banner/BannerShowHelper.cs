namespace Zorvane.Scripts.Helpers;

/// <summary>Shows the advert at the upper edge of the screen, where one is allowed.</summary>
public interface IBannerShowHelper
{
    /// <summary>Taking the permission away hides the banner.</summary>
    bool CanShowBanner { get; set; }
    void ShowBanner();
    void HideBanner();
}

/// <inheritdoc/>
public sealed class BannerShowHelper(IAdManager ads) : IBannerShowHelper
{
    public bool CanShowBanner
    {
        get;
        set
        {
            field = value;
            if (!value) HideBanner();
        }
    }

    public void ShowBanner()
    {
        if (CanShowBanner) ads.ShowBanner(BannerPosition.Top);
    }

    public void HideBanner() => ads.HideBanner();
}
