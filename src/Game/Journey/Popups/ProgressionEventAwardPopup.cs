namespace Zorvane.Scripts.Screens;

/// <summary>Hands out the medallion of a won level, which then flies to its place on the map.</summary>
public sealed partial class ProgressionEventAwardPopup
    : PopupWithFlyItemAndCollectibles<ProgressionEventAwardPopup.ProgressionEventAwardPopupData>
{
    /// <param name="FlyTarget">The level on the map.</param>
    /// <param name="FollowsCoins">They are still on their way to the wallet.</param>
    public sealed record ProgressionEventAwardPopupData(
        int LevelNumber, IFlyTarget? FlyTarget, ProgressionEventConfig ProgressionEventConfig, bool FollowsCoins = false);

    /// <summary>The template that lets coins pass first.</summary>
    public SceneObject? afterCoins;

    ProgressionEventAward eventAward = null!;
    IRemoteConfig remoteConfig = null!;

    [Inject]
    void Construct(IRemoteConfig remoteConfig) => this.remoteConfig = remoteConfig;

    public override string ScreenName() => "";
    public override SceneObject? ScreenTemplateOverride(ProgressionEventAwardPopupData? data) =>
        data is { FollowsCoins: true } ? afterCoins : null;

    /// <summary>The medallion is kept already when the level is won.</summary>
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

    /// <summary>Where it is so configured, the medallion flies without being asked to.</summary>
    public void AutoCollectAward()
    {
        if (remoteConfig.GetBool("journey_awards_auto_collect")) OnCollectClick();
    }
}
