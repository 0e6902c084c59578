using Newtonsoft.Json;

namespace Zorvane.Scripts.Helpers;

/// <summary>Stores the mode of the last game played.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class LastGameInfo
{
    [JsonProperty("game_mode")] public GameLogic.GameMode GameMode;
}
