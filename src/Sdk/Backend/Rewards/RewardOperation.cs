using Newtonsoft.Json;

namespace Corvantis.Rewards;

/// <summary>Specifies which part of a bundle the player should receive.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class RewardOperation
{
    // The values of Type: the player receives all items of the bundle, or a random subset of them.
    public const string TypeFixed = "each";
    public const string TypeRandom = "random_subset";

    [JsonProperty("type")] public string? Type { get; set; }
    [JsonProperty("attributes")] public AttributesData? Attributes { get; set; }

    [JsonObject(MemberSerialization.OptIn)]
    public sealed class AttributesData
    {
        /// <summary>The number of items in the random subset.</summary>
        [JsonProperty("results_number")] public int ResultsNumber { get; set; }
    }
}
