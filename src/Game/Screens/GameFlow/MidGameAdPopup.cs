using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Announces a short break in the game, shows an ad, then closes automatically.</summary>
public sealed class MidGameAdPopup : BackwardScreen<EmptyIntent>
{
    /// <summary>The delay before the ad, which gives the player time to see that the game is only paused.</summary>
    const int MillisecondsBeforeAd = 700;

    IAdManager adManager = null!;

    public static SceneObject Build()
    {
        var root = Popup("MidGameAdPopup").Add(out MidGameAdPopup popup);
        popup.Transparent = true;
        // The player cannot close the popup, because it must stay open until the ad has ended.
        popup.AndroidBackClosesScreen = false;

        var sign = Art(Icons.Pause).Tinted(Leaf).Size(144, 144);
        var title = Title("A short break").Term("Popup/MidGameAd/Title").Wrapped().Width(700);
        var message = Paragraph("Your game continues right after this.").Term("Popup/MidGameAd/Message").Width(700);
        return root.With(sign, title, message);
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
        try
        {
            adManager.ShowInterstitialWithExtendedResult(
                ZorvaneAdPlacements.MidGame, _ => Close(), customAnalyticsParams: null);
        }
        catch
        {
            Close();
            throw;
        }
    }
}
