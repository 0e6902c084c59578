namespace Corvantis.LiveOps;

/// <summary>Sells an item of the live-ops catalogue.</summary>
public sealed class LiveOpsOfferContainerPopupComponent : PurchaseElementComponent<OfferContainerLayoutValue>
{
    public override ElementTypeManifest ElementTypeManifest => ElementTypeManifest.OfferContainer;
}
