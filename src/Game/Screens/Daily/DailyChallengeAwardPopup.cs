namespace Zorvane.Scripts.Screens;

/// <param name="ProgressView">Where the gem goes, if it is of the month that is shown there.</param>
public sealed record DailyChallengeAwardIntent(DailyProgressView ProgressView);

/// <summary>Hands over a gem that the player has earned, which then flies to its place.</summary>
public sealed partial class DailyChallengeAwardPopup : PopupWithFlyItemAndCollectibles<DailyChallengeAwardIntent>
{
    public DateTimeLocalizedViewer month = null!;

    Gem gem = null!;
    /// <summary>A day of the month of the gem, once that is the player's.</summary>
    DateTime? collected;

    public override string ScreenName() => "";
    /// <summary>A gem is no part of the economy.</summary>
    protected override uint? GetPendingId() => null;
    protected override IFlyTarget GetFlyTarget() => Intent!.ProgressView;
    protected override Sprite? GetShadowSprite() => gem.dropShadow.Sprite;
    protected override Sprite? GetAwardSprite() => gem.baseLayer.Sprite;
    /// <summary>The bar may show a new month since the popup came.</summary>
    protected override bool CanFlyToTarget() =>
        collected is { } month && Intent!.ProgressView.ProgressbarDate == month.FirstDayOfMonth();

    public override void OnScreenLoaded()
    {
        month.Init(ZorvaneDailyChallengeManager.Instance.GetPendingGemDate()!.Value);
        base.OnScreenLoaded();
    }

    protected override FlyItem CreateFlyItem(SceneObject parent)
    {
        gem = ZorvaneDailyChallengeManager.Instance.CreatePendingAward(parent)!;
        return gem.Object.Add<FlyItem>();
    }

    protected override void OnCollected()
    {
        collected = ZorvaneDailyChallengeManager.Instance.GetPendingGemDate();
        ZorvaneDailyChallengeManager.Instance.CollectPendingGem();
        base.OnCollected();
    }

    public override void OnClose()
    {
        base.OnClose();
        if (!CanFlyToTarget()) Tweens.Fade(gem.canvasGroup, 0, ClosingSeconds);
    }

    void Celebrate()
    {
        gem.AwardGem();
        Sounds.Unfold.Play();
    }
}
