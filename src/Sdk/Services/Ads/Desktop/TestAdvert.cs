using static Zorvane.Scripts.Look;

namespace Corvantis.Ads;

/// <summary>The ads of the test network: plain placeholders that cannot be mistaken for part of the game.</summary>
static class TestAdvert
{
    const float Seconds = 5;

    public static string NameOf(AdFormat format) => $"Test{format}";

    public static void Register()
    {
        foreach (var format in new[] { AdFormat.Interstitial, AdFormat.Rewarded })
        {
            Templates.Register<FullScreenAdvert>(NameOf(format), () => Build(format));
        }
    }

    static SceneObject Build(AdFormat format)
    {
        var isRewarded = format == AdFormat.Rewarded;
        var page = AdvertTemplates.Countdown(Page(NameOf(format)), Seconds, out var advert);

        var network = Note("Test network").Named("Network");
        var kind = Title(isRewarded ? "Rewarded video" : "Interstitial").Named("Kind");
        var sign = Column(network, kind).AsColumn(spacing: 24).Pin(Align.Center, 0, 120);

        var leaveButton = QuietButton(isRewarded ? "Leave without the reward" : "Leave early")
            .Named("Leave")
            .Pin(Align.Center, 0, -120)
            .OnClick(advert, static a => a.OnClickContinue())
            .Get(out advert.leaveButton);

        return page.With(sign, leaveButton);
    }

    /// <summary>
    /// Builds a test banner. It is smaller at the bottom of the screen, where the game reserves no space for banners.
    /// </summary>
    public static SceneObject Banner(BannerPosition position)
    {
        var sign = Tray("TestBanner").With(Note("Test banner").Pin(Align.Center));
        return position == BannerPosition.Top
            ? sign.Size(640, 84).Pin(Align.Top, 0, 6)
            : sign.Size(640, 36).Pin(Align.Bottom);
    }
}
