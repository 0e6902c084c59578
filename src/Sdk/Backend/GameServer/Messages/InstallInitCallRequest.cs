using Newtonsoft.Json;

namespace Corvantis.GameServer;

/// <summary>The init call of an install that has no token: registers it with the server and requests one.</summary>
public sealed class InstallInitCallRequest : BaseInitCallRequest
{
    [JsonProperty("app_id")] public string? AppId { get; set; }
    [JsonProperty("install_id")] public string? InstallId { get; set; }
    [JsonProperty("external_id")] public string? ExternalId { get; set; }
    [JsonProperty("installed_at")] public string? InstallDate { get; set; }
}
