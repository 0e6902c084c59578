using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Covers a game while an advert interrupts it, and goes by itself.</summary>
public sealed class MidGameAdPopup : BackwardScreen<EmptyIntent>
{
    /// <summary>The player sees that the game is not lost before the advert comes.</summary>
    const int MillisecondsBeforeAd = 700;

    IAdManager adManager = null!;

    public static SceneObject Build()
    {
        var root = Popup("MidGameAdPopup").Add(out MidGameAdPopup popup).With(
            Art(Icons.Pause).Tinted(Leaf).Size(144, 144),
            Title("A short break").Term("Popup/MidGameAd/Title").Wrapped().Width(700),
            Paragraph("Your game goes on right after it.").Term("Popup/MidGameAd/Message").Width(700));
        // It leaves when the advert has ended, and not before.
        (popup.Transparent, popup.AndroidBackClosesScreen) = (true, false);
        return root;
    }

    public override string ScreenName() => "";

    [Inject]
    void Construct(IAdManager adManager) => this.adManager = adManager;

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        TaskExtensions.RunTask(ShowAd);
    }

    public override void Close() => TaskExtensions.RunTask(() => Navigation.Remove(this, animated: false));

    async Task ShowAd()
    {
        await Time.Delay(MillisecondsBeforeAd);
        try { adManager.ShowInterstitialWithExtendedResult(ZorvaneAdPlacements.MidGame, _ => Close(), null); }
        catch
        {
            Close();
            throw;
        }
    }
}
