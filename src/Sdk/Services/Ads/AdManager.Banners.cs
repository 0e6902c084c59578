using System.Globalization;

namespace Corvantis.Ads;

// Banner ads at the edge of the screen.
public partial class AdManager
{
    /// <summary>Whether the game wants a banner. It can request one before the ad provider is ready.</summary>
    bool isBannerWanted;

    /// <summary>Returns the size of the banners.</summary>
    public virtual BannerType GetBannerType() => Provider?.GetBannerType() ?? BannerType.Banner;

    public virtual void ShowBanner() => ShowBanner(BannerController?.BannerPosition ?? BannerPosition.Bottom);

    /// <param name="position">
    /// Ignored if remote config contains an <see cref="AdsConfig"/>, which determines the position.
    /// </param>
    public void ShowBanner(BannerPosition position)
    {
        isBannerWanted = true;
        if (BannerController is null) return;

        BannerController.BannerPosition = position;
        if (!Initialized || !AdsEnabled) return;

        if (!Provider!.BannerAdsAvailable)
        {
            Logger.LogWarning($"{Tag} Banners are not supported by ad provider \"{Provider.Name}\"");
            return;
        }
        if (!BannerController.BannerEnabled)
        {
            Logger.Log($"{Tag} Banners are disabled by controller");
            return;
        }
        Provider.ShowBanner(BannerController.BannerPosition);
    }

    public void HideBanner()
    {
        isBannerWanted = false;
        if (Initialized && Provider!.BannerAdsAvailable) Provider.HideBanner();
    }

    protected virtual void AdProvider_BannerAdClicked()
    {
        var ad = Provider!.BannerAdInfo;
        LogEvent(AnalyticEvents.AdClickBanner, PayloadOf(ad));
    }

    protected virtual void AdProvider_BannerAdLoaded()
    {
        var ad = Provider!.BannerAdInfo;
        SDK.SetCrashMetadata("ad_type", "banner");
        SDK.SetCrashMetadata("banner_ts", CrashTime);
        SDK.SetCrashMetadata("banner_network", ad.NetworkName);
        SDK.SetCrashMetadata("banner_creative_id", ad.CreativeId);

        LogEvent(AnalyticEvents.AdImpressionBanner, PayloadOf(ad));
        ReportRevenue(ad, "banner");
    }

    internal static string CrashTime => Time.Utc.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
}
