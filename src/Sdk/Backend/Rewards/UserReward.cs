using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Corvantis.Rewards;

/// <summary>One grant to this player.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class UserReward
{
    [JsonProperty("user_reward_id")] public long Id { get; set; }
    /// <summary>0 while the player has not got it.</summary>
    [JsonProperty("status")] public long Status { get; set; }
    [JsonProperty("reward")] public Reward? Reward { get; set; }
    /// <summary>The product, when it was bought.</summary>
    [JsonProperty("product_id")] public int? ProductId { get; set; }
    /// <summary>Where it comes from, such as "manual_reward".</summary>
    [JsonProperty("source")] public string? Source { get; set; }
    [JsonProperty("transaction_id")] public string? TransactionId { get; set; }
    [JsonProperty("metadata")] public Dictionary<string, JToken?>? Metadata { get; set; }

    /// <summary>A part of the metadata as <typeparamref name="T"/>; the default when it is missing or of another form.</summary>
    public T? GetFromMetadata<T>(string key) => Reward.Read<T>(Metadata, key);
}
