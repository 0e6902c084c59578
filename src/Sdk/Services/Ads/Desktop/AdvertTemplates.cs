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
        page.Add(out advert).With(
            Ring("Countdown").Pin(Align.TopRight, Edge, 24).With(
                Title("", 38).Pin(Align.Center).Get(out advert.seconds),
                Art(Icons.Check, "Check").Pin(Align.Center).Size(52, 52).Tinted(Leaf).Hidden().Get(out advert.check))
                .Get(out advert.ring),
            MainButton("Continue").Named("Continue").Term("Adverts/Continue").Width(560).Pin(Align.Bottom, 0, 120)
                .WithFadeIn().Hidden().Get(out advert.continueButton));
        advert.continueButton.OnClick(advert, static a => a.OnClickContinue());
        advert.Length = length;
        return page;
    }
}
