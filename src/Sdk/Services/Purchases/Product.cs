using Newtonsoft.Json;

namespace Corvantis.IAP;

/// <summary>A product that the game server sells.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class Product
{
    public const string Paid = "paid";
    public const string Ad = "ad";

    /// <summary>The product's id on the game server.</summary>
    [JsonProperty("id")] public string Id { get; set; } = "";
    /// <summary>
    /// How the product is paid for: <see cref="Paid"/> through the store, or by watching an <see cref="Ad"/>.
    /// </summary>
    [JsonProperty("type")] public string Type { get; set; } = "";
    [JsonProperty("name")] public string Name { get; set; } = "";
    [JsonProperty("label")] public string Label { get; set; } = "";
    [JsonProperty("position")] public int Position { get; set; }
    [JsonProperty("store_id")] public string StoreId { get; set; } = "";
    [JsonProperty("image_url")] public string ImageUrl { get; set; } = "";
    [JsonProperty("rewards")] public List<Reward> Rewards { get; set; } = [];

    public bool IsPurchase => Type == Paid;
    public bool IsAd => Type == Ad;
}
