using Newtonsoft.Json;

namespace Corvantis.GameServer;

/// <summary>Explains why the server refused a request.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class GameServerErrorResponse
{
    [JsonProperty("code")] public long ErrorCode { get; set; }
    [JsonProperty("message")] public string? Message { get; set; }

    /// <summary>Whether the token was missing or invalid.</summary>
    public bool RefusesToken => ErrorCode is ErrorCodes.TokenIsEmpty or ErrorCodes.InvalidToken;
}
