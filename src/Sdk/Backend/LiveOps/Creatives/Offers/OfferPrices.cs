namespace Corvantis.LiveOps;

/// <summary>Base class for labels that show a store price.</summary>
public abstract class BasePriceOfferContainerComponent : ElementPart<OfferContainerLayoutValue>
{
    public TextLabel? PriceText;

    protected void PopulatePrice(ShopItemPrice price, ILiveOpsProcessDelegate processDelegate)
    {
        var metadata = processDelegate.GetStoreProductMetadata(price.StoreProductId);
        var text = metadata.LocalizedPriceString;
        if (PriceText!.MissingCharacters(text) is { Length: > 0 } missing)
        {
            text = string.Create(
                Localization.Current.Culture, $"{metadata.IsoCurrencyCode} {metadata.LocalizedPrice}");
            Log.Info($"Missing characters {string.Join(',', missing.EnumerateRunes())} in string {text}");
        }
        PriceText.Text = text;
    }
}

/// <summary>Shows the current price of an item that is sold for real money; otherwise hidden.</summary>
public sealed class PriceOfferContainerComponent : BasePriceOfferContainerComponent
{
    protected override void Populate(OfferContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        var isVisible = value.PriceType == PriceType.PriceReal;
        Object.SetActive(isVisible);
        if (isVisible) PopulatePrice(value.CurrentPrice!, processDelegate);
    }
}

/// <summary>Shows the regular price of an item whose price has been cut; otherwise hidden.</summary>
public sealed class PreviousPriceOfferContainerComponent : BasePriceOfferContainerComponent
{
    protected override void Populate(OfferContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        var isVisible = value.SaleType == SaleType.PriceCut;
        Object.SetActive(isVisible);
        if (isVisible) PopulatePrice(value.Price!, processDelegate);
    }
}
