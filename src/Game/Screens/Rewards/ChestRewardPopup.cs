namespace Zorvane.Scripts.Screens;

/// <summary>A chest that grows out of the map, opens, and pays what it holds.</summary>
public sealed partial class ChestRewardPopup : PopupWithCollectibles<ChestRewardPopup.ChestRewardPopupIntent>
{
    /// <param name="FlyTarget">Where the chest comes from.</param>
    public sealed record ChestRewardPopupIntent(uint? PendingRewardId, IFlyTarget? FlyTarget);

    public override string ScreenName() => "Award_Collection";
    protected override uint? GetPendingId() => Intent!.PendingRewardId;
}
