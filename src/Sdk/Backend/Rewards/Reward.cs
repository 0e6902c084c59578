using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Corvantis.Rewards;

/// <summary>Something that the game server gives away, or a bundle of such things.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class Reward
{
    public const string TypeCoins = "coins", TypeDisableAds = "remove_ads", TypeBundle = "bundle";

    /// <summary>The number of its definition.</summary>
    [JsonProperty("id")] public int Name { get; set; }
    [JsonProperty("reward_type")] public string? RewardType { get; set; }
    /// <summary>The item inside the game.</summary>
    [JsonProperty("internal_id")] public string? InternalId { get; set; }
    [JsonProperty("quantity")] public long Quantity { get; set; }
    /// <summary>What it would have been without the discount.</summary>
    [JsonProperty("pre_discount_amount")] public long PrediscountAmount { get; set; }
    /// <summary>The items of a bundle.</summary>
    [JsonProperty("content")] public List<Reward>? Rewards { get; set; }
    [JsonProperty("attributes")] public Dictionary<string, JToken?>? Attributes { get; set; }
    [JsonProperty("operation")] public RewardOperation? Operation { get; set; }

    /// <summary>An attribute as <typeparamref name="T"/>; the default when it is missing or of another form.</summary>
    public T? GetAttribute<T>(string key) => Read<T>(Attributes, key);

    internal static T? Read<T>(Dictionary<string, JToken?>? values, string key)
    {
        if (values?.GetValueOrDefault(key) is not { } value) return default;
        try { return value.ToObject<T>(); }
        catch (Exception e) when (e is JsonException or FormatException or InvalidCastException or OverflowException or ArgumentException)
        {
            return default;
        }
    }
}
