using Corvantis.TechArt;

namespace Corvantis.LiveOps;

/// <summary>
/// Shows how much more the player gets during a <see cref="SaleType.MoreValue"/> sale, in percent; otherwise hidden.
/// </summary>
public sealed class BadgeOfferContainerComponent : ElementPart<OfferContainerLayoutValue>
{
    public TextLabel? PercentText;

    protected override void Populate(OfferContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        var isVisible = value.SaleType == SaleType.MoreValue;
        Object.SetActive(isVisible);
        if (isVisible) PercentText!.Text = LocalizationUtils.FormatPercent(value.Sale!.Percents - 100);
    }
}
