using Corvantis.Network;
using Newtonsoft.Json;

namespace Corvantis.GameServer;

/// <summary>The base of what is sent in the player's name.</summary>
public abstract class GameServerRequest : RequestMessage
{
    /// <summary>Filled in when the request is sent.</summary>
    [JsonProperty("token")] public string? Token { get; set; }
}
