using System.Runtime.Serialization;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Corvantis.LiveOps;

/// <summary>The catalogue: what the shop currently sells to this player, grouped into sections.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class Shop
{
    public int Id { get; init; }
    public string ConfigRef { get; init; } = "";
    public Dictionary<string, ShopSection> Sections { get; init; } = [];

    /// <summary>
    /// The IDs of the store products for all items that are sold for real money, at regular and sale prices, in the
    /// order of the items.
    /// </summary>
    [JsonIgnore] public IReadOnlyList<string> StoreProductIds { get; private set; } = [];

    [OnDeserialized]
    void OnDeserialized(StreamingContext context)
    {
        var items = Sections.Values.SelectMany(static section => section.Items);
        StoreProductIds = [.. items.SelectMany(static item => item.StoreProductIds).Distinct()];
    }
}

[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class ShopSection
{
    public List<ShopItem> Items { get; init; } = [];
}

/// <summary>The shop's catalogue, if there is one, and whether the request for it succeeded.</summary>
public readonly record struct ShopResult(Shop? Shop, bool RequestWasSuccessful);

/// <summary>A product's price in the store.</summary>
public sealed record LiveOpsStoreProductMetadata(
    string LocalizedPriceString,
    decimal LocalizedPrice,
    string IsoCurrencyCode);
