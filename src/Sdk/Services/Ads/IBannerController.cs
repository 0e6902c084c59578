namespace Corvantis.Ads;

public enum BannerType { Banner = 1, BigBanner = 2 }

/// <summary>Decides whether there are banners, and at which edge of the screen.</summary>
public interface IBannerController
{
    bool BannerEnabled { get; }
    BannerPosition BannerPosition { get; set; }
}

/// <summary>Follows the settings; without any it allows banners where they are asked for.</summary>
public sealed class DefaultBannerController(AdsConfigManager rules) : IBannerController
{
    public bool BannerEnabled => rules.Config is not { EnableBanners: false };

    public BannerPosition BannerPosition
    {
        get => rules.Config?.BannerPosition ?? field;
        set;
    } = BannerPosition.Bottom;
}
