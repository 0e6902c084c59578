using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Corvantis.LiveOps;

/// <summary>A piggy bank: an offer whose content accumulates over time. Consists of a popup and an icon.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record PiggyBankModel
{
    public int Id { get; init; }
    public string ConfigRef { get; init; } = "";
    [JsonProperty("opt_in")] public PiggyBankOptIn PiggyBankOptIn { get; init; } = new();
    [JsonProperty("piggy")] public CreativeModel? PiggyCreativeModel { get; init; }
    [JsonProperty("icon")] public CreativeModel? PiggyIconCreativeModel { get; init; }
}

/// <summary>
/// Whether the player must opt in before the piggy bank starts to fill, and whether they have done so.
/// </summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public sealed record PiggyBankOptIn
{
    public bool Required { get; init; }
    public bool OptedIn { get; init; }
}

/// <summary>
/// The response to a request for the player's piggy bank. Contains null if the service has none for this player.
/// </summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public sealed record PiggyBankResponse
{
    public PiggyBankModel? PiggyBank { get; init; }
}
