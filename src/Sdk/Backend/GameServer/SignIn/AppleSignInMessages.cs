using Newtonsoft.Json;

namespace Corvantis.GameServer;

public enum AppleLoginFailureReason { Failed, CloudResolveCancelled }

/// <summary>Tells the game server that the player has signed in with Apple.</summary>
public sealed class AppleSignInRequest : GameServerRequest
{
    [JsonProperty("access_token")] public string? AccessToken { get; set; }
    [JsonProperty("provider")] public string Provider { get; set; } = "apple";
}

public sealed class AppleSignInLogoutRequest : GameServerRequest
{
    [JsonProperty("provider")] public string Provider { get; set; } = "apple";
}

[JsonObject(MemberSerialization.OptIn)]
public sealed class AppleSignInHandshakeResponse
{
    /// <summary>False if the account already has a save from another install.</summary>
    [JsonProperty("root")] public bool Root { get; set; }
    [JsonProperty("progress")] public CloudSaveProgress? Progress { get; set; }
}
