namespace Corvantis.LiveOps;

/// <summary>An element that sells an item. Its parts show the item's price and content.</summary>
public abstract class PurchaseElementComponent<TItem> : BaseLiveOpsPopupElementComponent<TItem>
    where TItem : ShopItem, new()
{
    TItem? item;
    ILiveOpsProcessDelegate? processDelegate;
    bool isBuying;

    protected override void PopulateInternal(TItem value, ILiveOpsProcessDelegate processDelegate)
    {
        item = value;
        this.processDelegate = processDelegate;
        ElementPart<TItem>.PopulateAll(Object, value, processDelegate);
    }

    /// <summary>Buys the item. Further clicks are ignored until the purchase has finished.</summary>
    public void OnBuyOfferUI() => TaskExtensions.RunTask(async () =>
    {
        if (isBuying) return;

        isBuying = true;
        try
        {
            var isBought = await processDelegate!.MakePurchase(item!);
            if (isBought) Interact();
        }
        finally
        {
            isBuying = false;
        }
    });
}
