using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Corvantis.LiveOps;

/// <summary>An offer that grows while the player plays, with its popup and the icon that opens it.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record PiggyBankModel
{
    public int Id { get; init; }
    public string ConfigRef { get; init; } = "";
    [JsonProperty("opt_in")] public PiggyBankOptIn PiggyBankOptIn { get; init; } = new();
    [JsonProperty("piggy")] public CreativeModel? PiggyCreativeModel { get; init; }
    [JsonProperty("icon")] public CreativeModel? PiggyIconCreativeModel { get; init; }
}

/// <summary>Whether the player must opt in before the bank fills, and whether they have done so.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public sealed record PiggyBankOptIn
{
    public bool Required { get; init; }
    public bool OptedIn { get; init; }
}

/// <summary>Contains the player's piggy bank; null if the service has none for this player.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public sealed record PiggyBankResponse
{
    public PiggyBankModel? PiggyBank { get; init; }
}
