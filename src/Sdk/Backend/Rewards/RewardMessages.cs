using Newtonsoft.Json;

namespace Corvantis.Rewards;

/// <summary>Requests the rewards that the player has not received yet.</summary>
public sealed class UnconsumedRequest : GameServerRequest;

/// <summary>Rewards that cannot be parsed are skipped. A response without the list counts as a failure, not as an empty list.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class UnconsumedResponse
{
    [JsonProperty("items", Required = Required.Always), JsonConverter(typeof(TolerantListConverter<UserReward>))]
    public List<UserReward> Items { get; set; } = [];
}

/// <summary>Reports the rewards that the player has received.</summary>
public sealed class ConsumeCallRequest : GameServerRequest
{
    [JsonProperty("user_reward_ids")] public IReadOnlyList<long> Ids { get; set; } = [];
}
