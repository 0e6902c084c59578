using static Zorvane.Scripts.Look;

namespace Corvantis.Ads;

/// <summary>What the pages of all adverts have in common.</summary>
public static class AdvertTemplates
{
    /// <summary>A page with a countdown in its corner. Its way on opens where the last child lies.</summary>
    public static SceneObject Countdown(SceneObject page, float length, out FullScreenAdvert advert)
    {
        page.Add(out advert).With(
            Ring("Countdown").Pin(Align.TopRight, Edge, 24).With(
                Title("", 38).Pin(Align.Center).Get(out advert.seconds),
                Art(Icons.Check, "Check").Pin(Align.Center).Size(52, 52).Tinted(Leaf).Hidden().Get(out advert.check))
                .Get(out advert.ring),
            MainButton("Continue").Named("Continue").Term("Adverts/Continue").Width(560).Pin(Align.Bottom, 0, 120)
                .Appearing().Hidden().Get(out advert.goOn));
        advert.goOn.OnClick(advert, static a => a.OnClickContinue());
        advert.Length = length;
        return page;
    }
}
