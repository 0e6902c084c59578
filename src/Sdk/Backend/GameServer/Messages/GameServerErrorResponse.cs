using Newtonsoft.Json;

namespace Corvantis.GameServer;

/// <summary>Why the server refused a request.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class GameServerErrorResponse
{
    [JsonProperty("code")] public long ErrorCode { get; set; }
    [JsonProperty("message")] public string? Message { get; set; }

    /// <summary>It does not know the token, which says nothing of what was asked for.</summary>
    public bool RefusesToken => ErrorCode is ErrorCodes.TokenIsEmpty or ErrorCodes.InvalidToken;
}
