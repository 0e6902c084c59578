namespace Zorvane.Scripts.Purchasing;

/// <summary>Shows a payment method on a buy button.</summary>
public abstract class BasePurchaseViewWithoutIntent : Component
{
    public List<SceneObject> objectsToShow = [];

    public abstract PurchaseType PurchaseType { get; }
    public abstract void Initialize(BasePurchaseController controller);
    /// <summary>
    /// Plays the animation for the result of a purchase, if there is one, and completes when it has ended.
    /// </summary>
    public abstract Task ShowAnimation(PurchaseResultData result);

    public void SetVisibility(bool visible)
    {
        foreach (var shown in objectsToShow) shown.SetActive(visible);
    }
}

/// <inheritdoc/>
/// <typeparam name="T">The type of controller that the view supports.</typeparam>
public abstract class BasePurchaseView<T> : BasePurchaseViewWithoutIntent where T : BasePurchaseController
{
    protected T PurchaseController { get; private set; } = null!;

    public sealed override void Initialize(BasePurchaseController controller)
    {
        PurchaseController = (T)controller;
        OnInitialized();
    }

    protected virtual void OnInitialized() { }
}
