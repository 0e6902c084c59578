namespace Corvantis.LiveOps;

/// <summary>Tells how much more there is for the money.</summary>
public sealed class BadgeOfferContainerComponent : ElementPart<OfferContainerLayoutValue>
{
    public TextLabel? PercentText;

    protected override void Populate(OfferContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        if (Show(value.SaleType == SaleType.MoreValue)) PercentText!.Text = $"{value.Sale!.Percents - 100}%";
    }
}
