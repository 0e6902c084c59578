namespace Corvantis.Ads;

public enum BannerType { Banner = 1, BigBanner = 2 }

/// <summary>Stands in for the SDK's entry to advertising: it has no adverts.</summary>
public class AdManager
{
    public bool DebugLogsEnabled
    {
        get => PrefsEx.GetBool("QRV_AdManager_EnableDebugLogs", false);
        set => PrefsEx.SetBool("QRV_AdManager_EnableDebugLogs", value);
    }

    public virtual void Init() { }

    /// <summary>The size of the banners that are shown.</summary>
    public virtual BannerType GetBannerType() => BannerType.Banner;
}
