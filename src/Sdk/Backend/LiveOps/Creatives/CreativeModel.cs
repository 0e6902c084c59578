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

/// <summary>Describes a popup or icon that the live-ops service has chosen for the player.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class CreativeModel
{
    public int Id { get; set; }
    public string ConfigRef { get; set; } = "";
    /// <summary>The name of the popup's template in the bundle.</summary>
    public string InternalName { get; init; } = "";

    [JsonProperty("type"), JsonConverter(typeof(LenientEnumConverter))]
    public ManifestCreativeType CreativeType { get; init; }

    [JsonProperty("file")] public DownloadFileModel DownloadFileModel { get; init; } = new();

    /// <summary>The content of the popup's elements. Elements of unknown types are skipped.</summary>
    [JsonProperty] public ElementLayout[]? Layout { get; private set; }

    /// <summary>
    /// The ids of the store products through which the popup's offers are paid for, without those of piggy banks. Null
    /// if there is no layout.
    /// </summary>
    [JsonIgnore] public IReadOnlyList<string>? StoreProductIds { get; private set; }

    /// <summary>Returns the first element with this name, or null if there is none.</summary>
    public ElementLayout? GetLayoutElement(string internalName) =>
        Layout?.FirstOrDefault(element => element.InternalName == internalName);

    [OnDeserialized]
    void OnDeserialized(StreamingContext context)
    {
        Layout = Layout?.OfType<ElementLayout>().ToArray();
        StoreProductIds = Layout?
            .OfType<ElementLayout<OfferContainerLayoutValue>>()
            .SelectMany(static offer => offer.Value.StoreProductIds)
            .Distinct()
            .ToArray();
    }
}

/// <summary>The location of a creative's content.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record DownloadFileModel
{
    [JsonProperty("asset_bundle")] public DownloadAssetBundleModel DownloadAssetBundleModel { get; init; } = new();
}

[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record DownloadAssetBundleModel
{
    /// <summary>The URL of a small bundle that contains the name and hash of the content bundle.</summary>
    [JsonProperty("manifest_url")] public string AssetBundleManifestUrl { get; init; } = "";
    [JsonProperty("url")] public string AssetBundleUrl { get; init; } = "";
}
