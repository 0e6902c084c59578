namespace Corvantis.Ads;

public enum BannerType { Banner = 1, BigBanner = 2 }

/// <summary>Decides whether banners are shown, and at which edge of the screen.</summary>
public interface IBannerController
{
    bool BannerEnabled { get; }
    BannerPosition BannerPosition { get; set; }
}

/// <summary>
/// Applies the <see cref="AdsConfig"/> in remote config. If there is none, allows banners where the game requests them.
/// </summary>
public sealed class DefaultBannerController(AdsConfigManager rules) : IBannerController
{
    public bool BannerEnabled => rules.Config is not { EnableBanners: false };

    public BannerPosition BannerPosition
    {
        get => rules.Config?.BannerPosition ?? field;
        set;
    } = BannerPosition.Bottom;
}
