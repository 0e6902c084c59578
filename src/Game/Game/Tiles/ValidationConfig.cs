using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Game;

/// <summary>
/// The values allowed for a tile in the level editor. The properties in the JSON determine the subclass.
/// </summary>
[JsonConverter(typeof(Converter))]
public abstract class ValidationConfig
{
    sealed class Converter : SubtypeConverter<ValidationConfig>
    {
        protected override Type? Choose(JObject json) =>
            json.ContainsKey("min_clears") ? typeof(AppleBushValidationConfig) : null;
    }
}

/// <summary>The allowed number of apples on a bush.</summary>
public sealed class AppleBushValidationConfig : ValidationConfig
{
    [JsonProperty("min_clears")] public int MinClears;
    [JsonProperty("max_clears")] public int MaxClears;

    public int ValidateClears(int newValue) => Math.Clamp(newValue, MinClears, MaxClears);
}
