namespace Zorvane.Scripts.Screens;

/// <param name="ProgressView">The progress bar that the gem flies to, provided that it shows the gem's month.</param>
public sealed record DailyChallengeAwardIntent(DailyProgressView ProgressView);

/// <summary>Presents a gem that the player has earned and lets them collect it.</summary>
public sealed partial class DailyChallengeAwardPopup : PopupWithFlyItemAndCollectibles<DailyChallengeAwardIntent>
{
    public DateTimeLocalizedViewer month = null!;

    Gem gem = null!;
    /// <summary>A date in the gem's month, set once the gem is collected.</summary>
    DateTime? collected;

    public override string ScreenName() => "";
    /// <summary>Returns null, because the daily challenge itself keeps track of uncollected gems.</summary>
    protected override uint? GetPendingId() => null;
    protected override IFlyTarget GetFlyTarget() => Intent!.ProgressView;
    protected override Sprite? GetShadowSprite() => gem.dropShadow.Sprite;
    protected override Sprite? GetAwardSprite() => gem.baseLayer.Sprite;
    /// <summary>Returns false if the gem has not been collected, or if the progress bar shows another month.</summary>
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
