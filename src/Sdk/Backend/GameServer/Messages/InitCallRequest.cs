using Newtonsoft.Json;

namespace Corvantis.GameServer;

/// <summary>The init call of an install that is already registered with the server.</summary>
public sealed class InitCallRequest : BaseInitCallRequest
{
    [JsonProperty("token")] public string? Token { get; set; }
}
