namespace Corvantis.LiveOps;

/// <summary>Offers an item from the live-ops catalogue for sale.</summary>
public sealed class LiveOpsOfferContainerPopupComponent : PurchaseElementComponent<OfferContainerLayoutValue>
{
    public override ElementTypeManifest ElementTypeManifest => ElementTypeManifest.OfferContainer;
}
