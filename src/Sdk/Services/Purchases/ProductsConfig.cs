using Newtonsoft.Json;

namespace Corvantis.IAP;

/// <summary>The game server's list of everything that is ever sold.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class ProductsConfig
{
    [JsonProperty("products")] public List<Product> Products { get; set; } = [];
}
