/*
 * Copies the ad controller's state to the UI on each frame, because the controller raises no event
 * when that state changes.
 */
namespace Zorvane.Scripts.Purchasing;

/// <summary>Shows whether there is an ad available to pay with.</summary>
public sealed class AdPurchaseView : BasePurchaseView<AdPurchaseController>
{
    public UIState<AdSurfacingState> adsState = [];

    public override PurchaseType PurchaseType => PurchaseType.Ad;

    public override Task ShowAnimation(PurchaseResultData result) => Task.CompletedTask;

    protected override void OnFrame()
    {
        // The controller is null until Initialize has run.
        if (PurchaseController is not null) adsState.SetState(PurchaseController.GetAdSurfacingState());
    }
}
