using Newtonsoft.Json;

namespace Corvantis;

/// <summary>The download location of a bundle.</summary>
public sealed class AssetBundleConfigItem
{
    [JsonProperty("url")] public string? Url;
}
