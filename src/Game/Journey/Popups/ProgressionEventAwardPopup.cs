namespace Zorvane.Scripts.Screens;

/// <summary>Presents the medallion of a won level, which then flies to its place on the map.</summary>
public sealed partial class ProgressionEventAwardPopup
    : PopupWithFlyItemAndCollectibles<ProgressionEventAwardPopup.ProgressionEventAwardPopupData>
{
    /// <param name="FlyTarget">The medallion's destination, such as the level's node on the map.</param>
    /// <param name="FollowsCoins">
    /// Whether the popup follows a chest, whose coins may still be flying to the wallet.
    /// </param>
    public sealed record ProgressionEventAwardPopupData(
        int LevelNumber,
        IFlyTarget? FlyTarget,
        ProgressionEventConfig ProgressionEventConfig,
        bool FollowsCoins = false);

    /// <summary>The template used after a chest.</summary>
    public SceneObject? afterCoinsTemplate;

    ProgressionEventAward eventAward = null!;
    IRemoteConfig remoteConfig = null!;

    [Inject]
    void Construct(IRemoteConfig remoteConfig) => this.remoteConfig = remoteConfig;

    public override string ScreenName() => "";

    public override SceneObject? ScreenTemplateOverride(ProgressionEventAwardPopupData? data) =>
        data is { FollowsCoins: true } ? afterCoinsTemplate : null;

    /// <summary>
    /// Returns null, because medallions are not pending rewards of the economy. They are saved when the level is won.
    /// </summary>
    protected override uint? GetPendingId() => null;

    protected override IFlyTarget GetFlyTarget() => Intent!.FlyTarget!;
    protected override bool CanFlyToTarget() => Intent!.FlyTarget.Alive();
    protected override Sprite? GetShadowSprite() => eventAward.GetShadowSprite();
    protected override Sprite? GetAwardSprite() => eventAward.GetAwardSprite();

    protected override FlyItem CreateFlyItem(SceneObject parent)
    {
        var award = SingleInstance<ProgressionEventManager>.Instance!.CreateAward(Intent!.LevelNumber, parent)
            ?? SceneObject.Create("Nothing", parent);
        eventAward = award.Fill().Get<ProgressionEventAward>() ?? award.Add<ProgressionEventAward>();
        eventAward.SetState(ProgressionEventNodeController.State.Awarding);
        return eventAward;
    }

    /// <summary>Collects the medallion automatically, if enabled in remote config.</summary>
    public void AutoCollectAward()
    {
        if (remoteConfig.GetBool("journey_awards_auto_collect")) OnCollectClick();
    }
}
