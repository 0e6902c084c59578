namespace Corvantis.LiveOps;

/// <summary>Shows how much of each thing the item brings. Labels beyond the things keep the words of their template.</summary>
public abstract class BaseRewardOfferContainerComponent : ElementPart<OfferContainerLayoutValue>
{
    public TextLabel[] RewardTexts = [];

    protected override void Populate(OfferContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        foreach (var (label, content) in RewardTexts.Zip(value.ItemProduct.ItemContent))
            label.Text = HandleRewardQuantity(content.Quantity, value).ToString("N0", Localization.Current.Culture);
    }

    protected virtual long HandleRewardQuantity(long quantity, OfferContainerLayoutValue value) => quantity;
}

/// <summary>What the player gets now.</summary>
public sealed class RewardOfferContainerComponent : BaseRewardOfferContainerComponent
{
    protected override long HandleRewardQuantity(long quantity, OfferContainerLayoutValue value) =>
        value is { SaleType: SaleType.MoreValue, Sale: { } sale } ? (long)MathF.Round(quantity * sale.Percents / 100f) : quantity;
}

/// <summary>What the same money brought before there was more for it.</summary>
public sealed class PreviousRewardOfferContainerComponent : BaseRewardOfferContainerComponent
{
    protected override void Populate(OfferContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        if (Show(value.SaleType == SaleType.MoreValue)) base.Populate(value, processDelegate);
    }
}
