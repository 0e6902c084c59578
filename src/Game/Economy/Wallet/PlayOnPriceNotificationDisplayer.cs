namespace Zorvane.Scripts.Managers.Currency;

/// <summary>Displays an amount that is subtracted from the balance or added to it.</summary>
public sealed class PlayOnPriceNotificationDisplayer : BaseValueNotificationDisplayer
{
    public enum ViewType { Default, Subtract, Add }

    /// <summary>The objects that are only visible for one type of amount.</summary>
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

    protected override string GetValueFormatted(int value)
    {
        var sign = viewType switch
        {
            ViewType.Subtract => "-",
            ViewType.Add => "+",
            _ => "",
        };
        return sign + base.GetValueFormatted(value);
    }
}
