namespace Zorvane.Scripts.Screens;

/// <param name="ProgressView">Where the gem goes, if it is of the month that is shown there.</param>
public sealed record DailyChallengeAwardIntent(DailyProgressView ProgressView);

/// <summary>Hands over a gem that the player has earned, which then flies to its place.</summary>
public sealed partial class DailyChallengeAwardPopup : PopupWithFlyItemAndCollectibles<DailyChallengeAwardIntent>
{
    public DateTimeLocalizedViewer month = null!;

    Gem gem = null!;
    DateTime earned;

    public override string ScreenName() => "";
    /// <summary>A gem is no part of the economy.</summary>
    protected override uint? GetPendingId() => null;
    protected override IFlyTarget GetFlyTarget() => Intent!.ProgressView;
    protected override Sprite? GetShadowSprite() => gem.dropShadow.Sprite;
    protected override Sprite? GetAwardSprite() => gem.baseLayer.Sprite;
    /// <summary>A new month may have begun since the popup came.</summary>
    protected override bool CanFlyToTarget() => Intent!.ProgressView.ProgressbarDate == new DateTime(earned.Year, earned.Month, 1);

    public override void OnScreenLoaded()
    {
        earned = ZorvaneDailyChallengeManager.Instance.GetPendingGemDate()!.Value;
        month.Init(earned);
        base.OnScreenLoaded();
    }

    protected override FlyItem CreateFlyItem(SceneObject parent)
    {
        gem = ZorvaneDailyChallengeManager.Instance.CreatePendingAward(parent)!;
        return gem.Object.Add<FlyItem>();
    }

    protected override void OnCollected()
    {
        ZorvaneDailyChallengeManager.Instance.CollectPendingGem();
        if (!CanFlyToTarget()) Tweens.Fade(gem.canvasGroup, 0, ClosingSeconds);
        base.OnCollected();
    }

    void Celebrate()
    {
        gem.AwardGem();
        Sounds.Unfold.Play();
    }
}
