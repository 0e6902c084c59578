using System.Runtime.Serialization;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Corvantis.LiveOps;

public enum ManifestCreativeType
{
    None,
    [EnumMember(Value = "offer")] Offer,
    [EnumMember(Value = "piggy")] Piggy,
    [EnumMember(Value = "piggy_icon")] PiggyIcon,
    [EnumMember(Value = "generic")] Generic,
    [EnumMember(Value = "creative_icon")] CreativeIcon,
}

/// <summary>A popup that the live-ops service chose for the player, as it describes it.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class CreativeModel
{
    public int Id { get; set; }
    public string ConfigRef { get; set; } = "";
    /// <summary>The popup's template in the bundle.</summary>
    public string InternalName { get; init; } = "";
    [JsonProperty("type"), JsonConverter(typeof(LenientEnumConverter))] public ManifestCreativeType CreativeType { get; init; }
    [JsonProperty("file")] public DownloadFileModel DownloadFileModel { get; init; } = new();

    /// <summary>What the elements of the popup show. Elements of an unknown kind are left out.</summary>
    [JsonProperty] public ElementLayout[]? Layout { get; private set; }

    /// <summary>The products of the store that its offers are paid with; null without a layout.</summary>
    [JsonIgnore] public IReadOnlyList<string>? StoreProductIds { get; private set; }

    /// <summary>The first one of this name; null when the service sent none.</summary>
    public ElementLayout? GetLayoutElement(string internalName) =>
        Layout?.FirstOrDefault(element => element.InternalName == internalName);

    [OnDeserialized]
    void OnDeserialized(StreamingContext context)
    {
        Layout = Layout?.OfType<ElementLayout>().ToArray();
        StoreProductIds = Layout?.OfType<ElementLayout<OfferContainerLayoutValue>>()
            .SelectMany(static offer => offer.Value.StoreProductIds).Distinct().ToArray();
    }
}

/// <summary>Where the content of a creative is.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record DownloadFileModel
{
    [JsonProperty("asset_bundle")] public DownloadAssetBundleModel DownloadAssetBundleModel { get; init; } = new();
}

[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record DownloadAssetBundleModel
{
    /// <summary>A small bundle that tells the name and the hash of the other one.</summary>
    [JsonProperty("manifest_url")] public string AssetBundleManifestUrl { get; init; } = "";
    [JsonProperty("url")] public string AssetBundleUrl { get; init; } = "";
}
