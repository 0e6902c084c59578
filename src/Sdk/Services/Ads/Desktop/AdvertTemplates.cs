using static Zorvane.Scripts.Look;

namespace Corvantis.Ads;

/// <summary>Template parts shared by full-screen ads.</summary>
public static class AdvertTemplates
{
    /// <summary>
    /// Adds a countdown to the corner of a page, and a Continue button that appears once the countdown has ended.
    /// </summary>
    public static SceneObject Countdown(SceneObject page, float length, out FullScreenAdvert advert)
    {
        page.Add(out advert);
        advert.Length = length;

        var seconds = Title("", 38).Pin(Align.Center).Get(out advert.seconds);
        var check = Art(Icons.Check, "Check")
            .Pin(Align.Center)
            .Size(52, 52)
            .Tinted(Leaf)
            .Hidden()
            .Get(out advert.check);
        var ring = Ring("Countdown").Pin(Align.TopRight, Edge, 24).With(seconds, check).Get(out advert.ring);

        var continueButton = MainButton("Continue")
            .Named("Continue")
            .Term("Adverts/Continue")
            .Width(560)
            .Pin(Align.Bottom, 0, 120)
            .WithFadeIn()
            .Hidden()
            .Get(out advert.continueButton)
            .OnClick(advert, static a => a.OnClickContinue());

        return page.With(ring, continueButton);
    }
}
