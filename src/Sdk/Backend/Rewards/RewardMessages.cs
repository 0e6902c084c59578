using Newtonsoft.Json;

namespace Corvantis.Rewards;

/// <summary>Asks for the grants that the player has not got yet.</summary>
public sealed class UnconsumedRequest : GameServerRequest;

/// <summary>An answer without the list is a failure, not an empty list. A grant that cannot be read costs only itself.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class UnconsumedResponse
{
    [JsonProperty("items", Required = Required.Always), JsonConverter(typeof(TolerantListConverter<UserReward>))]
    public List<UserReward> Items { get; set; } = [];
}

/// <summary>Reports the grants that the player has got.</summary>
public sealed class ConsumeCallRequest : GameServerRequest
{
    [JsonProperty("user_reward_ids")] public IReadOnlyList<long> Ids { get; set; } = [];
}
