using System.Globalization;

namespace Corvantis.IAP;

/// <summary>What the store tells about a product, in the player's language and currency.</summary>
public sealed record StoreMetadata(
    string LocalizedPriceString, decimal LocalizedPrice, string IsoCurrencyCode,
    string LocalizedTitle = "", string LocalizedDescription = "")
{
    /// <summary>The code of a currency with which nobody can pay: the store is only tried out.</summary>
    public const string ToyMoney = "XTS";

    /// <summary>The store's price text, or the code of the currency and the price when the game's font may not have its symbol.</summary>
    public string GetLocalizedPriceOrIsoCode() => LocalizedPriceString.Any(static c => char.IsSymbol(c) && !"$€¥£".Contains(c))
        ? string.Create(CultureInfo.InvariantCulture, $"{IsoCurrencyCode} {LocalizedPrice}")
        : LocalizedPriceString;
}
