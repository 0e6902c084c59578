using Newtonsoft.Json;

namespace Corvantis.GameServer;

/// <summary>The init call of an install that the server already knows.</summary>
public sealed class InitCallRequest : BaseInitCallRequest
{
    [JsonProperty("token")] public string? Token { get; set; }
}
