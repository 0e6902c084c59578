using System.Runtime.Serialization;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Corvantis.LiveOps;

/// <summary>The catalogue: what the shop sells to this player now, section by section.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class Shop
{
    public int Id { get; init; }
    public string ConfigRef { get; init; } = "";
    public Dictionary<string, ShopSection> Sections { get; init; } = [];

    /// <summary>All products of the store that an item or its sale is paid with, in their order.</summary>
    [JsonIgnore] public IReadOnlyList<string> StoreProductIds { get; private set; } = [];

    [OnDeserialized]
    void OnDeserialized(StreamingContext context) =>
        StoreProductIds =
            [.. (from section in Sections.Values from item in section.Items from id in item.StoreProductIds select id).Distinct()];
}

[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class ShopSection
{
    public List<ShopItem> Items { get; init; } = [];
}

/// <summary>The catalogue as it is known now, and whether the service confirmed it just now.</summary>
public readonly record struct ShopResult(Shop? Shop, bool RequestWasSuccessful);

/// <summary>What the store says about the price of a product.</summary>
public sealed record LiveOpsStoreProductMetadata(string LocalizedPriceString, decimal LocalizedPrice, string IsoCurrencyCode);
