using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Game;

/// <summary>The values that level designers can give a tile. The kind of tile follows from the properties in the JSON.</summary>
[JsonConverter(typeof(Converter))]
public abstract class ValidationConfig
{
    sealed class Converter : SubtypeConverter<ValidationConfig>
    {
        protected override Type? Choose(JObject json) => json.ContainsKey("min_clears") ? typeof(AppleBushValidationConfig) : null;
    }
}

/// <summary>The range for the number of apples on a bush.</summary>
public sealed class AppleBushValidationConfig : ValidationConfig
{
    [JsonProperty("min_clears")] public int MinClears;
    [JsonProperty("max_clears")] public int MaxClears;

    public int ValidateClears(int newValue) => Math.Clamp(newValue, MinClears, MaxClears);
}
