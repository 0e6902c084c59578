/*
 * Carries a named product list as JSON; only properties marked with JsonProperty are serialised.
 */
using Newtonsoft.Json;

namespace Corvantis.IAP;

/// <summary>A catalogue of products.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class CatalogResponse
{
    [JsonProperty("name")] public string? Name { get; set; }
    [JsonProperty("products")] public List<Product> Products { get; set; } = [];
}
