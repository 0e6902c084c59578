namespace Corvantis.IAP;

/// <summary>The store's localised description and price of a product.</summary>
public sealed record StoreMetadata(
    string LocalizedPriceString,
    decimal LocalizedPrice,
    string IsoCurrencyCode,
    string LocalizedTitle = "",
    string LocalizedDescription = "")
{
    /// <summary>The currency code reserved for testing, used by the simulated store.</summary>
    public const string ToyMoney = "XTS";

    /// <summary>
    /// Returns the store's price text, or the currency code and the price if the game's font may not contain the
    /// currency symbol.
    /// </summary>
    public string GetLocalizedPriceOrIsoCode()
    {
        var hasRareSymbol = LocalizedPriceString.Any(static c => char.IsSymbol(c) && !"$€¥£".Contains(c));
        return hasRareSymbol
            ? string.Create(Localization.Current.Culture, $"{IsoCurrencyCode} {LocalizedPrice}")
            : LocalizedPriceString;
    }
}
