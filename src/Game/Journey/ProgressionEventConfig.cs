using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>The settings of a journey event.</summary>
public sealed partial class ProgressionEventConfig
{
    /// <summary>Where the levels of the event may look special.</summary>
    public readonly record struct SpecialLevelAvailabilityConfig(
        [property: JsonProperty("map")] bool Map,
        [property: JsonProperty("game_popups")] bool GamePopups,
        [property: JsonProperty("game_screen")] bool GameScreen);
}
