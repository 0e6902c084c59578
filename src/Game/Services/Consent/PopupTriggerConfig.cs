using Newtonsoft.Json;

namespace Corvantis.Popups;

/// <summary>The remote settings of the prompts: their order, and the starts of the app and of games at which each may come.</summary>
public sealed class PopupTriggerConfig
{
    [JsonProperty("order")] public string[]? Order { get; private set; }
    [JsonProperty("triggers")] public Dictionary<string, PopupTrigger?>? Triggers { get; private set; }

    /// <summary>A prompt may come when one of its conditions holds.</summary>
    public sealed class PopupTrigger
    {
        [JsonProperty("conditions")] public Condition[]? Conditions { get; private set; }
    }

    /// <summary>Holds when both counts are listed.</summary>
    public sealed class Condition
    {
        [JsonProperty("app_starts")] public int[]? AppStarts { get; private set; }
        [JsonProperty("game_starts")] public int[]? GameStarts { get; private set; }
    }
}
