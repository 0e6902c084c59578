using Newtonsoft.Json;

namespace Corvantis.IAP;

/// <summary>Products that are sold together.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class CatalogResponse
{
    [JsonProperty("name")] public string? Name { get; set; }
    [JsonProperty("products")] public List<Product> Products { get; set; } = [];
}
