using Newtonsoft.Json;

namespace Corvantis.GameServer;

/// <summary>The init call of an install that already has a token.</summary>
public sealed class InitCallRequest : BaseInitCallRequest
{
    [JsonProperty("token")] public string? Token { get; set; }
}
