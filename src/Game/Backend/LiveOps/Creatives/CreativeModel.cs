using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Corvantis.LiveOps;

/// <summary>A popup that the live-ops service chose for the player, as it describes it.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class CreativeModel
{
    public int Id { get; set; }
    public string ConfigRef { get; set; } = "";
    public string InternalName { get; init; } = "";
}
