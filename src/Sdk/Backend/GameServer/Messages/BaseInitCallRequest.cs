using Corvantis.Network;
using Newtonsoft.Json;

namespace Corvantis.GameServer;

/// <summary>What every start-up call tells of the device and the program.</summary>
public abstract class BaseInitCallRequest : RequestMessage
{
    [JsonProperty("os")] public string? OperatingSystem { get; set; }
    [JsonProperty("language_code")] public string? LanguageCode { get; set; }
    [JsonProperty("idfa")] public string? IDFA { get; set; }
    [JsonProperty("idfv")] public string? DeviceId { get; set; }
    [JsonProperty("device_model")] public string? DeviceModel { get; set; }
    [JsonProperty("app_version")] public string? AppVersion { get; set; }
    [JsonProperty("screen")] public ScreenInfo? Screen { get; set; }
    /// <summary>As a time span: "02:00:00", or "-05:00:00" west of Greenwich.</summary>
    [JsonProperty("utc_offset")] public string? UtcOffset { get; set; }
    [JsonProperty("session_id")] public int SessionNumber { get; set; }
    [JsonProperty("attribution")] public AttributionData? Attribution { get; set; }
    [JsonProperty("installed_applications")] public List<string>? InstalledApps { get; set; }
    [JsonProperty("custom_attributes")] public Dictionary<string, string>? CustomAttributes { get; set; }
    [JsonProperty("install_mode")] public string? InstallMode { get; set; }
    [JsonProperty("set_app_id")] public string? SetAppId { get; set; }
    [JsonProperty("build_variant")] public string? BuildVariant { get; set; }
    /// <summary>In MiB.</summary>
    [JsonProperty("ram_capacity")] public long RamCapacity { get; set; }

    /// <summary>The screen in pixels.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class ScreenInfo
    {
        [JsonProperty("width")] public int Width { get; set; }
        [JsonProperty("height")] public int Height { get; set; }
        [JsonProperty("dpi")] public float Dpi { get; set; }
    }

    /// <summary>Where the install came from.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class AttributionData
    {
        [JsonProperty("media_source")] public string? MediaSource { get; set; }
        [JsonProperty("campaign")] public string? Campaign { get; set; }
    }
}
