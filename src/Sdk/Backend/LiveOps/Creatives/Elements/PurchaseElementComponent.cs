namespace Corvantis.LiveOps;

/// <summary>An element with an item on sale, whose parts show what it costs and brings.</summary>
public abstract class PurchaseElementComponent<TItem> : BaseLiveOpsPopupElementComponent<TItem> where TItem : ShopItem, new()
{
    TItem? item;
    ILiveOpsProcessDelegate? processDelegate;
    bool isBuying;

    protected override void PopulateInternal(TItem value, ILiveOpsProcessDelegate processDelegate)
    {
        (item, this.processDelegate) = (value, processDelegate);
        ElementPart<TItem>.PopulateAll(Object, value, processDelegate);
    }

    /// <summary>Further clicks count for nothing until the purchase is over.</summary>
    public void OnBuyOfferUI() => TaskExtensions.RunTask(async () =>
    {
        if (isBuying) return;
        isBuying = true;
        try
        {
            if (await processDelegate!.MakePurchase(item!)) Interact();
        }
        finally { isBuying = false; }
    });
}
