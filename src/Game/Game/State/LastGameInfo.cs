using Newtonsoft.Json;

namespace Zorvane.Scripts.Helpers;

/// <summary>Remembers in which mode the player played last.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class LastGameInfo
{
    [JsonProperty("game_mode")] public GameLogic.GameMode GameMode;
}
