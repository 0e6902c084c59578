using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Corvantis.LiveOps;

/// <summary>What the buyer of an item gets, and how it is shown.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record ItemProduct
{
    public string ImageUrl { get; init; } = "";
    public string DisplayNameKey { get; init; } = "";
    [JsonProperty("content")] public ItemContent[] ItemContent { get; init; } = [];
}

/// <summary>A number of things of one kind: a part of a product, or the reward of an event.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record ItemContent
{
    public string Uuid { get; init; } = "";
    public string ItemType { get; init; } = "";
    public int Quantity { get; init; }

    /// <summary>More about the kind, as the text of a JSON object.</summary>
    [JsonConverter(typeof(ToStringConverter))] public string? Payload { get; init; }
}
