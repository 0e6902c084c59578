using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Corvantis.LiveOps;

/// <summary>What the player receives when buying an item, and how it is displayed.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record ItemProduct
{
    public string ImageUrl { get; init; } = "";
    public string DisplayNameKey { get; init; } = "";
    [JsonProperty("content")] public ItemContent[] ItemContent { get; init; } = [];
}

/// <summary>A quantity of one type of item, as part of a product or as the reward of an event.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record ItemContent
{
    public string Uuid { get; init; } = "";
    public string ItemType { get; init; } = "";
    public int Quantity { get; init; }

    /// <summary>Further details of the item, as a serialized JSON object.</summary>
    [JsonConverter(typeof(ToStringConverter))] public string? Payload { get; init; }
}
