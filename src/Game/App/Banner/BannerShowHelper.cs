namespace Zorvane.Scripts.Helpers;

/// <summary>Shows and hides the banner ad.</summary>
public interface IBannerShowHelper
{
    /// <summary>Whether the banner may be shown. Setting it to false hides the banner.</summary>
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
