/*
 * Defines the JSON that describes a popup: its elements, nested through Components, and the bundle
 * files for each platform. Newtonsoft.Json uses the names in the attributes, so renaming a C#
 * property leaves the JSON unchanged. Enums with a StringEnumConverter are written by name instead
 * of by number.
 */
using System.Runtime.Serialization;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Corvantis.LiveOps;

/// <summary>Describes a popup element to the live-ops service.</summary>
/// <param name="Components">The elements in a container; null for all other elements.</param>
public sealed record ElementManifest(
    [property: JsonProperty("internal_name")] string InternalName,
    [property: JsonProperty("description")] string Description,
    [property: JsonProperty("type"), JsonConverter(typeof(StringEnumConverter))] ElementTypeManifest Type,
    [property: JsonProperty("components", NullValueHandling = NullValueHandling.Ignore)]
    IReadOnlyList<ElementManifest>? Components = null);

/// <summary>Describes a popup to the live-ops service, so that campaign authors can use it.</summary>
public sealed record PopupManifest
{
    [JsonProperty("internal_name")] public string Name { get; init; } = "";
    [JsonProperty("type"), JsonConverter(typeof(StringEnumConverter))] public ManifestCreativeType Type { get; init; }
    [JsonProperty("preview_image")] public string PreviewFileName { get; init; } = "";
    /// <summary>
    /// Has the shape that LiveOpsPopupComponent.GetLayout returns: a button inside a container is
    /// not an entry here but one of the container's Components. Record equality compares this array
    /// by reference, not by its elements.
    /// </summary>
    [JsonProperty("layout")] public ElementManifest[] Layout { get; init; } = [];
    [JsonProperty("bundles")] public BundlesModel BundlesModel { get; init; } = new();
    [JsonProperty("min_supported_version")] public string MinSupportedVersion { get; init; } = "";
}

/// <summary>The files that contain a popup.</summary>
public sealed record BundlesModel
{
    [JsonProperty("type"), JsonConverter(typeof(StringEnumConverter))] public BundleType BundleType { get; init; }
    [JsonProperty("files")] public FileModel[] FileModels { get; init; } = [];
}

/// <summary>
/// The EnumMember values are the JSON strings, so they must match what the service expects.
/// AssetBundle is zero and therefore the type of a BundlesModel that sets none.
/// </summary>
public enum BundleType
{
    [EnumMember(Value = "asset_bundle")] AssetBundle,
    [EnumMember(Value = "addressable")] Addressable,
}

public sealed record FileModel
{
    [JsonProperty("platform"), JsonConverter(typeof(StringEnumConverter))]
    public FilePlatformType FilePlatformType { get; init; }

    [JsonProperty("file_name")] public string FileName { get; init; } = "";
    [JsonProperty("manifest_file_name")] public string ManifestFileName { get; init; } = "";
}

/// <summary>
/// No member is zero, so a FileModel must set its platform: the default value has no name, and
/// StringEnumConverter would write it as a number.
/// </summary>
public enum FilePlatformType
{
    [EnumMember(Value = "ios")] IOS = 9,
    [EnumMember(Value = "android")] Android = 13,
}
