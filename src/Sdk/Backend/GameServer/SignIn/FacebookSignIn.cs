using Newtonsoft.Json;

namespace Corvantis.GameServer;

public enum FacebookLoginFailureReason { Failed, CloudResolveCancelled }

/// <summary>Tells the game server that the player has signed in with Facebook.</summary>
public sealed class FacebookHandshakeRequest : GameServerRequest
{
    [JsonProperty("access_token")] public string? AccessToken { get; set; }
    [JsonProperty("provider")] public string Provider { get; set; } = "facebook";
}

public sealed class FacebookLogoutRequest : GameServerRequest
{
    [JsonProperty("provider")] public string Provider { get; set; } = "facebook";
}

[JsonObject(MemberSerialization.OptIn)]
public sealed class FacebookHandshakeResponse
{
    /// <summary>False if the account already has a save from another install.</summary>
    [JsonProperty("root")] public bool Root { get; set; }
    [JsonProperty("progress")] public CloudSaveProgress? Progress { get; set; }
}
