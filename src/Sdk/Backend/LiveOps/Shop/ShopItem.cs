using System.Runtime.Serialization;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Corvantis.LiveOps;

/// <summary>An item for sale, with its price and its position in the shop. Also used for offers in creatives.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public class ShopItem
{
    [JsonConverter(typeof(LenientEnumConverter))] public ProductType ProductType { get; init; }
    public string ProductId { get; init; } = "";
    public string Label { get; init; } = "";
    public string LabelKey { get; init; } = "";
    public ShopItemPosition Position { get; init; } = new();
    [JsonConverter(typeof(LenientEnumConverter))] public PriceType PriceType { get; init; }
    public ShopItemPrice? Price { get; init; }
    [JsonProperty("intent_jwt")] public string IntentJWT { get; init; } = "";
    [JsonConverter(typeof(LenientEnumConverter))] public SaleType SaleType { get; init; }
    public ShopItemSaleData? Sale { get; init; }
    [JsonProperty("product")] public ItemProduct ItemProduct { get; init; } = new();

    /// <summary>
    /// The price that the player currently pays: the sale price if there is one, otherwise the regular price.
    /// </summary>
    [JsonIgnore] public ShopItemPrice? CurrentPrice => Sale?.Price ?? Price;

    /// <summary>
    /// The ids of the store products for the regular price and the sale price. Empty unless the item is sold for real
    /// money.
    /// </summary>
    [JsonIgnore]
    public IEnumerable<string> StoreProductIds
    {
        get
        {
            if (PriceType is not PriceType.PriceReal) return [];

            var prices = new[] { Price, Sale?.Price };
            return from price in prices where price is { StoreProductId.Length: > 0 } select price.StoreProductId;
        }
    }

    [OnDeserialized]
    void OnDeserialized(StreamingContext context)
    {
        if (PriceType is PriceType.PriceReal && Price is null)
        {
            throw new JsonSerializationException($"The item '{ProductId}' is sold for real money but has no price");
        }
    }
}

[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record ShopItemPosition
{
    public int Row { get; init; }
    public int Column { get; init; }
}

/// <summary>An amount of real money or of the game's currency.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record ShopItemPrice
{
    public string StoreProductId { get; init; } = "";
    [JsonProperty("value")] public float Currency { get; init; }
    [JsonIgnore] public float UsdCurrency => Currency;
    [JsonIgnore] public int GameCurrency => (int)Currency;
}

[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record ShopItemSaleData
{
    public ShopItemPrice? Price { get; init; }
    public int Percents { get; init; }
    public float ExtraAmount { get; init; }

    [JsonProperty("items_rounding_type"), JsonConverter(typeof(LenientEnumConverter))]
    public RoundingType RoundingType { get; init; }
}

public enum ProductType
{
    None,
    [EnumMember(Value = "cash_product")] CashProduct,
    [EnumMember(Value = "game_product")] GameProduct,
}

public enum PriceType
{
    None,
    [EnumMember(Value = "store_product")] PriceReal,
    [EnumMember(Value = "in_game_currency")] PriceInGame,
    [EnumMember(Value = "ads")] Ads,
    [EnumMember(Value = "cash")] Cash,
}

public enum SaleType
{
    None,
    [EnumMember(Value = "price_cut")] PriceCut,
    [EnumMember(Value = "more_value")] MoreValue,
    [EnumMember(Value = "extra_amount")] ExtraAmount,
}

public enum RoundingType
{
    None,
    [EnumMember(Value = "round_up")] RoundUp,
    [EnumMember(Value = "math_round")] MathRound,
    [EnumMember(Value = "round_down")] RoundDown,
}
