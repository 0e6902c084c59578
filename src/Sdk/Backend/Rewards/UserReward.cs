using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Corvantis.Rewards;

/// <summary>A reward granted to this player.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class UserReward
{
    [JsonProperty("user_reward_id")] public long Id { get; set; }
    /// <summary>The reward's status; 0 until it has been reported as received.</summary>
    [JsonProperty("status")] public long Status { get; set; }
    [JsonProperty("reward")] public Reward? Reward { get; set; }
    /// <summary>The id of the product, if the reward was purchased.</summary>
    [JsonProperty("product_id")] public int? ProductId { get; set; }
    /// <summary>The source of the reward, such as "manual_reward".</summary>
    [JsonProperty("source")] public string? Source { get; set; }
    [JsonProperty("transaction_id")] public string? TransactionId { get; set; }
    [JsonProperty("metadata")] public Dictionary<string, JToken?>? Metadata { get; set; }

    /// <summary>
    /// Returns a metadata value as <typeparamref name="T"/>, or the default if it is missing or cannot be converted.
    /// </summary>
    public T? GetFromMetadata<T>(string key) => Reward.Read<T>(Metadata, key);
}
