using Newtonsoft.Json;

namespace Corvantis.Rewards;

/// <summary>How the content of a bundle is handed out.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class RewardOperation
{
    /// <summary>Every item, or a random part of them.</summary>
    public const string TypeFixed = "each", TypeRandom = "random_subset";

    [JsonProperty("type")] public string? Type { get; set; }
    [JsonProperty("attributes")] public AttributesData? Attributes { get; set; }

    [JsonObject(MemberSerialization.OptIn)]
    public sealed class AttributesData
    {
        /// <summary>The size of a random part.</summary>
        [JsonProperty("results_number")] public int ResultsNumber { get; set; }
    }
}
