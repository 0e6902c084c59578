using Newtonsoft.Json;

namespace Corvantis.IAP;

/// <summary>Asks for what can be bought.</summary>
public sealed class CatalogRequest : GameServerRequest;

/// <summary>Announces a purchase, or takes it back.</summary>
public class IntentRequest : GameServerRequest
{
    [JsonProperty("product_id")] public long ProductId { get; set; }
    [JsonProperty("store_product_id")] public string StoreProductId { get; set; } = "";
}

/// <summary>Announces the purchase of something that the live-ops service offered.</summary>
public sealed class SignedIntentRequest : IntentRequest
{
    /// <summary>The offer as the live-ops service signed it.</summary>
    [JsonProperty("intent_jwt")] public string IntentToken { get; set; } = "";
    /// <summary>The edition of the live-ops shop that made the offer.</summary>
    [JsonProperty("config_ref")] public string? ConfigRef { get; set; }
}

/// <summary>Shows the store's receipt.</summary>
public sealed class VerifyReceiptRequest : GameServerRequest
{
    [JsonProperty("receipt")] public string Receipt { get; set; } = "";
}

/// <summary>What the player gets for a receipt. A reward that cannot be read costs only itself.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class VerifyReceiptResponse2
{
    [JsonProperty("items"), JsonConverter(typeof(TolerantListConverter<UserReward>))]
    public List<UserReward> Items { get; set; } = [];
    /// <summary>No money was taken: the store was only tried out.</summary>
    [JsonProperty("sandbox")] public bool Sandbox { get; set; }
}
