namespace Zorvane.Scripts.Screens;

/// <summary>Covers a game while an advert interrupts it, and goes by itself.</summary>
public sealed class MidGameAdPopup : BackwardScreen<EmptyIntent>
{
    /// <summary>The player sees that the game is not lost before the advert comes.</summary>
    const int MillisecondsBeforeAd = 700;
    const string Placement = "mid_game_break";

    ZorvaneAdManager adManager = null!;

    public override string ScreenName() => "";

    [Inject]
    void Construct(ZorvaneAdManager adManager) => this.adManager = adManager;

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        TaskExtensions.RunTask(ShowAd);
    }

    public override void Close() => TaskExtensions.RunTask(() => Navigation.Remove(this, animated: false));

    async Task ShowAd()
    {
        await Time.Delay(MillisecondsBeforeAd);
        try { adManager.ShowInterstitialWithExtendedResult(Placement, _ => Close(), null); }
        catch
        {
            Close();
            throw;
        }
    }
}
