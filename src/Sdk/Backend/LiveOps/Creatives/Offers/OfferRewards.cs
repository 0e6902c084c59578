namespace Corvantis.LiveOps;

/// <summary>
/// Shows the quantities of an item's rewards, one per label. Surplus labels keep their template's text.
/// </summary>
public abstract class BaseRewardOfferContainerComponent : ElementPart<OfferContainerLayoutValue>
{
    public TextLabel[] RewardTexts = [];

    protected override void Populate(OfferContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        foreach (var (label, content) in RewardTexts.Zip(value.ItemProduct.ItemContent))
        {
            var quantity = HandleRewardQuantity(content.Quantity, value);
            label.Text = quantity.ToString("N0", Localization.Current.Culture);
        }
    }

    protected virtual long HandleRewardQuantity(long quantity, OfferContainerLayoutValue value) => quantity;
}

/// <summary>Shows the current quantities, which are larger during a <see cref="SaleType.MoreValue"/> sale.</summary>
public sealed class RewardOfferContainerComponent : BaseRewardOfferContainerComponent
{
    protected override long HandleRewardQuantity(long quantity, OfferContainerLayoutValue value)
    {
        if (value is not { SaleType: SaleType.MoreValue, Sale: { } sale }) return quantity;
        return (long)MathF.Round(quantity * sale.Percents / 100f);
    }
}

/// <summary>Shows the regular quantities during a <see cref="SaleType.MoreValue"/> sale; otherwise hidden.</summary>
public sealed class PreviousRewardOfferContainerComponent : BaseRewardOfferContainerComponent
{
    protected override void Populate(OfferContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        var isVisible = value.SaleType == SaleType.MoreValue;
        Object.SetActive(isVisible);
        if (isVisible) base.Populate(value, processDelegate);
    }
}
