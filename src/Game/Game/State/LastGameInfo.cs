using Newtonsoft.Json;

namespace Zorvane.Scripts.Helpers;

/// <summary>Stores the mode of the most recent game, not counting tutorials and minigames.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class LastGameInfo
{
    [JsonProperty("game_mode")] public GameLogic.GameMode GameMode;
}
