using Corvantis.Network;
using Newtonsoft.Json;

namespace Corvantis.GameServer;

/// <summary>Base class for requests made on behalf of the player.</summary>
public abstract class GameServerRequest : RequestMessage
{
    /// <summary>The player's token, filled in when the request is sent.</summary>
    [JsonProperty("token")] public string? Token { get; set; }
}
