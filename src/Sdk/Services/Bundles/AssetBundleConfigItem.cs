using Newtonsoft.Json;

namespace Corvantis;

/// <summary>Where a bundle can be downloaded.</summary>
public sealed class AssetBundleConfigItem
{
    [JsonProperty("url")] public string? Url;
}
