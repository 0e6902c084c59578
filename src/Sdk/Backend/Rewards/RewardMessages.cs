using Newtonsoft.Json;

namespace Corvantis.Rewards;

/// <summary>Requests the rewards that have not been reported as received.</summary>
public sealed class UnconsumedRequest : GameServerRequest;

/// <summary>
/// The rewards that have not been reported as received. Invalid rewards are skipped. A response without a list is
/// treated as a failure.
/// </summary>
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
