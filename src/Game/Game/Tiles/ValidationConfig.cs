using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Game;

/// <summary>Which values the designer of a level can give a tile; its members tell for which kind of tile.</summary>
[JsonConverter(typeof(Converter))]
public abstract class ValidationConfig
{
    sealed class Converter : SubtypeConverter<ValidationConfig>
    {
        protected override Type? Choose(JObject json) => json.ContainsKey("min_clears") ? typeof(AppleBushValidationConfig) : null;
    }
}

/// <summary>How many apples a bush can bear.</summary>
public sealed class AppleBushValidationConfig : ValidationConfig
{
    [JsonProperty("min_clears")] public int MinClears;
    [JsonProperty("max_clears")] public int MaxClears;

    public int ValidateClears(int newValue) => Math.Clamp(newValue, MinClears, MaxClears);
}
