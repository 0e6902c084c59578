using Newtonsoft.Json;

namespace Corvantis.IAP;

/// <summary>Requests the game server's catalogue of products.</summary>
public sealed class CatalogRequest : GameServerRequest;

/// <summary>Announces a purchase to the game server, or revokes an announced purchase.</summary>
public class IntentRequest : GameServerRequest
{
    [JsonProperty("product_id")] public long ProductId { get; set; }
    [JsonProperty("store_product_id")] public string StoreProductId { get; set; } = "";
}

/// <summary>Announces the purchase of an offer from the live-ops service.</summary>
public sealed class SignedIntentRequest : IntentRequest
{
    /// <summary>The offer's token from the live-ops service; empty if there is none.</summary>
    [JsonProperty("intent_jwt")] public string IntentToken { get; set; } = "";
    /// <summary>The reference of the live-ops shop's config.</summary>
    [JsonProperty("config_ref")] public string? ConfigRef { get; set; }
}

/// <summary>Submits the store's receipt for verification.</summary>
public sealed class VerifyReceiptRequest : GameServerRequest
{
    [JsonProperty("receipt")] public string Receipt { get; set; } = "";
}

/// <summary>The rewards for a verified receipt. Rewards that cannot be parsed are skipped.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class VerifyReceiptResponse2
{
    [JsonProperty("items"), JsonConverter(typeof(TolerantListConverter<UserReward>))]
    public List<UserReward> Items { get; set; } = [];

    /// <summary>Whether this was a test purchase, for which no money was charged.</summary>
    [JsonProperty("sandbox")] public bool Sandbox { get; set; }
}
