namespace Zorvane.Scripts.Managers.Currency;

/// <summary>Shows a price, as what is taken from the balance or what is added to it.</summary>
public sealed class PlayOnPriceNotificationDisplayer : BaseValueNotificationDisplayer
{
    public enum ViewType { Default, Subtract, Add }

    /// <summary>What is seen of each kind of price only.</summary>
    public UIState<ViewType> signs = [];

    readonly IntObserved price = new(0);
    ViewType viewType;

    public void SetPrice(int newPrice, ViewType newViewType)
    {
        var isOtherView = viewType != newViewType;
        viewType = newViewType;
        signs.SetState(viewType);
        if (price.Value != newPrice) price.Value = newPrice;
        else if (isOtherView) UpdateDisplayedValue(animate: false);
    }

    protected override IValueObserved GetSubscribingValueObserved() => price;
    protected override int Getter() => price.Value;

    protected override string GetValueFormatted(int value) => viewType switch
    {
        ViewType.Subtract => "-",
        ViewType.Add => "+",
        _ => "",
    } + base.GetValueFormatted(value);
}
