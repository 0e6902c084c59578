using Corvantis.Network;
using Newtonsoft.Json;

namespace Corvantis.GameServer;

/// <summary>Base class for init calls, with the device and app details that all of them send.</summary>
public abstract class BaseInitCallRequest : RequestMessage
{
    [JsonProperty("os")] public string? OperatingSystem { get; set; }
    [JsonProperty("language_code")] public string? LanguageCode { get; set; }
    [JsonProperty("idfa")] public string? IDFA { get; set; }
    [JsonProperty("idfv")] public string? DeviceId { get; set; }
    [JsonProperty("device_model")] public string? DeviceModel { get; set; }
    [JsonProperty("app_version")] public string? AppVersion { get; set; }
    [JsonProperty("screen")] public ScreenInfo? Screen { get; set; }
    /// <summary>The device's UTC offset as a time span, such as "02:00:00" or "-05:00:00".</summary>
    [JsonProperty("utc_offset")] public string? UtcOffset { get; set; }
    [JsonProperty("session_id")] public int SessionNumber { get; set; }
    [JsonProperty("attribution")] public AttributionData? Attribution { get; set; }
    [JsonProperty("installed_applications")] public List<string>? InstalledApps { get; set; }
    [JsonProperty("custom_attributes")] public Dictionary<string, string>? CustomAttributes { get; set; }
    [JsonProperty("install_mode")] public string? InstallMode { get; set; }
    [JsonProperty("set_app_id")] public string? SetAppId { get; set; }
    [JsonProperty("build_variant")] public string? BuildVariant { get; set; }
    /// <summary>The device's total memory in MiB.</summary>
    [JsonProperty("ram_capacity")] public long RamCapacity { get; set; }

    /// <summary>The size of the game's viewport in pixels, and the screen's density.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class ScreenInfo
    {
        [JsonProperty("width")] public int Width { get; set; }
        [JsonProperty("height")] public int Height { get; set; }
        [JsonProperty("dpi")] public float Dpi { get; set; }
    }

    /// <summary>The media source and campaign that led to the install.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class AttributionData
    {
        [JsonProperty("media_source")] public string? MediaSource { get; set; }
        [JsonProperty("campaign")] public string? Campaign { get; set; }
    }
}
