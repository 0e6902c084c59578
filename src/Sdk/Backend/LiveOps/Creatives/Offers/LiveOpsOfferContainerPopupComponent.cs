/*
 * Adds only the element type, by which LiveOpsLayoutInteractivity recognizes offers and reports
 * them.
 */
namespace Corvantis.LiveOps;

/// <summary>Offers an item for sale.</summary>
public sealed class LiveOpsOfferContainerPopupComponent : PurchaseElementComponent<OfferContainerLayoutValue>
{
    public override ElementTypeManifest ElementTypeManifest => ElementTypeManifest.OfferContainer;
}
