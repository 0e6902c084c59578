namespace Zorvane.Scripts.Purchasing;

/// <summary>A button that sells an item. Shows the payment method, takes the payment and delivers the item.</summary>
public abstract class BaseBuyButton : Component
{
    public Button button = null!;
    /// <summary>One view for each payment method that can be configured.</summary>
    public List<BasePurchaseViewWithoutIntent> purchaseViews = [];

    BasePurchaseController? purchaseController;
    BasePurchaseViewWithoutIntent? purchaseView;
    bool isBuying;

    bool CanBuy => purchaseController is not null && purchaseController.CanPurchase() && AllowBuyButtonInteractable();

    public void SetupPurchaseController(BasePurchaseController controller)
    {
        purchaseController = controller;
        purchaseView = purchaseViews.Find(view => view.PurchaseType == controller.PurchaseType);
        foreach (var view in purchaseViews) view.SetVisibility(view == purchaseView);
        if (purchaseView is not null) purchaseView.Initialize(controller);

        button.Interactable = CanBuy;
    }

    protected override void OnFrame() => button.Interactable = CanBuy;

    protected virtual bool AllowBuyButtonInteractable() => true;

    /// <summary>Starts the purchase. Does nothing if one is already in progress.</summary>
    public virtual void OnClickButton()
    {
        if (isBuying || purchaseController is not { } controller) return;
        TaskExtensions.RunTask(() => Buy(controller));
    }

    /// <summary>
    /// Called with the result of the payment. Must save what the player has paid for before returning.
    /// </summary>
    protected abstract void OnPurchase(PurchaseResultData result);
    protected abstract void OnAnimationFinished(PurchaseResultData result);

    async Task Buy(BasePurchaseController controller)
    {
        isBuying = true;
        try
        {
            var result = await controller.Buy();
            OnPurchase(result);
            if (purchaseView.Alive()) await purchaseView.ShowAnimation(result);
            OnAnimationFinished(result);
        }
        finally
        {
            isBuying = false;
        }
    }
}
