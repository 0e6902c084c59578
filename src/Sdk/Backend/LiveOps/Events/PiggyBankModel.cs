using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Corvantis.LiveOps;

/// <summary>An offer that fills while the player plays: its popup, and the icon that leads there.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record PiggyBankModel
{
    public int Id { get; init; }
    public string ConfigRef { get; init; } = "";
    [JsonProperty("opt_in")] public PiggyBankOptIn PiggyBankOptIn { get; init; } = new();
    [JsonProperty("piggy")] public CreativeModel? PiggyCreativeModel { get; init; }
    [JsonProperty("icon")] public CreativeModel? PiggyIconCreativeModel { get; init; }
}

/// <summary>Whether the player has to agree before the bank fills, and has agreed.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public sealed record PiggyBankOptIn
{
    public bool Required { get; init; }
    public bool OptedIn { get; init; }
}

/// <summary>The player's piggy bank; none when the service has none for this player.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public sealed record PiggyBankResponse
{
    public PiggyBankModel? PiggyBank { get; init; }
}
