using Newtonsoft.Json;

namespace Corvantis.GameServer;

/// <summary>The start-up call of an install that the server knows.</summary>
public sealed class InitCallRequest : BaseInitCallRequest
{
    [JsonProperty("token")] public string? Token { get; set; }
}
