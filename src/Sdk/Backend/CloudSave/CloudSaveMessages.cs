using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Corvantis.GameServer;

/// <summary>The progress and documents of a save, as exchanged with the server.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class CloudSaveProgressWithData
{
    [JsonProperty("progress")] public CloudSaveProgress? Progress { get; set; }
    [JsonProperty("data")] public Dictionary<string, JToken?>? Data { get; set; }
}

/// <summary>Requests the player's entire save.</summary>
public sealed class LoadCallRequest : GameServerRequest;

[JsonObject(MemberSerialization.OptIn)]
public sealed class LoadCallResponse
{
    /// <summary>A Base64-encoded <see cref="CloudSaveProgressWithData"/>.</summary>
    [JsonProperty("save")] public string? Save { get; set; }
    [JsonProperty("signature")] public string? Signature { get; set; }
}

/// <summary>Uploads the changed documents of a save.</summary>
public sealed class SaveCallRequest : GameServerRequest
{
    /// <summary>A Base64-encoded <see cref="CloudSaveProgressWithData"/>.</summary>
    [JsonProperty("save")] public string? Save { get; set; }
    [JsonProperty("signature")] public string? Signature { get; set; }
    [JsonProperty("synchronize")] public bool Synchronize { get; set; }
}

[JsonObject(MemberSerialization.OptIn)]
public sealed class SaveCallResponse
{
    [JsonProperty("progress")] public CloudSaveProgress? Progress { get; set; }
}
