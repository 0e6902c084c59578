using Newtonsoft.Json;

namespace Corvantis.IAP;

/// <summary>The game server's list of all products, including those that are not for sale at the moment.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class ProductsConfig
{
    [JsonProperty("products")] public List<Product> Products { get; set; } = [];
}
