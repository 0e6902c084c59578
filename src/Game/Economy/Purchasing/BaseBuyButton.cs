namespace Zorvane.Scripts.Purchasing;

/// <summary>Sells one thing: it shows the way of paying, takes the payment, and then does what was paid for.</summary>
public abstract class BaseBuyButton : Component
{
    public Button button = null!;
    /// <summary>One for each way of paying that may be configured.</summary>
    public List<BasePurchaseViewWithoutIntent> purchaseViews = [];

    BasePurchaseController? purchaseController;
    BasePurchaseViewWithoutIntent? purchaseView;
    bool isBuying;

    public void SetupPurchaseController(BasePurchaseController controller)
    {
        purchaseController = controller;
        purchaseView = purchaseViews.Find(view => view.PurchaseType == controller.PurchaseType);
        foreach (var view in purchaseViews) view.SetVisibility(view == purchaseView);
        if (purchaseView is not null) purchaseView.Initialize(controller);
        button.Interactable = CanBuy;
    }

    bool CanBuy => purchaseController is not null && purchaseController.CanPurchase() && AllowBuyButtonInteractable();

    protected override void OnFrame() => button.Interactable = CanBuy;

    protected virtual bool AllowBuyButtonInteractable() => true;

    /// <summary>A second press while the first is still being paid buys nothing.</summary>
    public virtual void OnClickButton()
    {
        if (!isBuying && purchaseController is { } controller) TaskExtensions.RunTask(() => Buy(controller));
    }

    /// <summary>Called with the outcome of the payment. What the player paid for has to be saved before this returns.</summary>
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
        finally { isBuying = false; }
    }
}
