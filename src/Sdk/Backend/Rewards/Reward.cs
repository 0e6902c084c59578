using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Corvantis.Rewards;

/// <summary>A reward from the game server, or a bundle of rewards.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class Reward
{
    public const string TypeCoins = "coins";
    public const string TypeDisableAds = "remove_ads";
    public const string TypeBundle = "bundle";

    /// <summary>The id of the reward, or 0 if it has none.</summary>
    [JsonProperty("id")] public int Name { get; set; }
    [JsonProperty("reward_type")] public string? RewardType { get; set; }
    /// <summary>The game's id for the rewarded item, such as "coins".</summary>
    [JsonProperty("internal_id")] public string? InternalId { get; set; }
    [JsonProperty("quantity")] public long Quantity { get; set; }
    /// <summary>The quantity before any discount.</summary>
    [JsonProperty("pre_discount_amount")] public long PrediscountAmount { get; set; }
    /// <summary>The content of a bundle.</summary>
    [JsonProperty("content")] public List<Reward>? Rewards { get; set; }
    [JsonProperty("attributes")] public Dictionary<string, JToken?>? Attributes { get; set; }
    [JsonProperty("operation")] public RewardOperation? Operation { get; set; }

    /// <summary>
    /// Returns an attribute as <typeparamref name="T"/>, or the default if it is missing or cannot be converted.
    /// </summary>
    public T? GetAttribute<T>(string key) => Read<T>(Attributes, key);

    internal static T? Read<T>(Dictionary<string, JToken?>? values, string key)
    {
        if (values?.GetValueOrDefault(key) is not { } value) return default;

        try
        {
            return value.ToObject<T>();
        }
        catch (Exception e) when (IsConversionError(e))
        {
            return default;
        }
    }

    static bool IsConversionError(Exception e) =>
        e is JsonException or FormatException or InvalidCastException or OverflowException or ArgumentException;
}
